@echo off
rem Builds what has changed and starts the game; arguments go to the program (--help lists them).
setlocal
set DOTNET_NOLOGO=1
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1

if not exist "%~dp0src\Game\bin" echo The first start loads up to 500 MB and builds the game. That takes some minutes, and happens once.

rem In this folder dotnet fails where it lacks the SDK that global.json asks for.
pushd "%~dp0"
dotnet --version >nul 2>nul
if %errorlevel% == 0 goto play
rem A console older than the SDK doesn't know it yet, and an older .NET can hide it.
set "PATH=%ProgramFiles%\dotnet;%PATH%"
dotnet --version >nul 2>nul
if %errorlevel% == 0 goto play
winget install --exact --id Microsoft.DotNet.SDK.10 --source winget
dotnet --version >nul 2>nul
if %errorlevel% == 0 goto play
echo The .NET SDK 10 is still missing. Install it from https://dotnet.microsoft.com/download and start again.
set code=1
goto failed

:play
popd
dotnet run -c Release --project "%~dp0src\Game" -- %*
set code=%errorlevel%
if %code% == 0 exit /b 0

:failed
rem The console of a double click would close over what it says.
if /i "%cmdcmdline:"=%" == "%comspec% /c %~f0 " pause
exit /b %code%
