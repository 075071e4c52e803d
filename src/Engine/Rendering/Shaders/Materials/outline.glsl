property number _Draw 1
property number _OutlineSize 3
property number _AlphaThreshold 1
property colour _OutlineColor 1 1 1 1
