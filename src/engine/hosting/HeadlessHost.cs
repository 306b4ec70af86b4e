namespace Engine.Hosting;

/// <summary>Runs the game without window, sound or devices, in fixed frames.</summary>
public sealed class HeadlessHost : SteppedHost
{
    public HeadlessHost(HostSettings settings) : base(settings) => Start();

    internal override bool IsWatched => false;
}
