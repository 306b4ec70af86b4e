namespace Engine;

/// <summary>A running routine of a component.</summary>
public sealed class Routine
{
    public bool IsRunning => throw new System.NotImplementedException();
    public void Stop() => throw new System.NotImplementedException();
}
