namespace Engine.Hosting;

/// <summary>Pausing, quitting and finding objects from outside.</summary>
public abstract partial class SteppedHost
{
    public void Pause() => throw new System.NotImplementedException();
    public void Resume() => throw new System.NotImplementedException();
    public void Quit() => throw new System.NotImplementedException();
    public SceneObject? Find(string path) => throw new System.NotImplementedException();
}
