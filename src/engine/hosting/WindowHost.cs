namespace Engine.Hosting;

/// <summary>Runs the game in a window of the desktop.</summary>
public sealed class WindowHost : SteppedHost
{
    public WindowHost(HostSettings settings) : base(settings) => Start();
}
