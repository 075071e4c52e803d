property colour _Top 0.37 0.5 0.64 1
property colour _Horizon 0.6 0.66 0.7 1
property colour _Ground 0.29 0.26 0.22 1
property number _Glow 1
property number _Haze 0
