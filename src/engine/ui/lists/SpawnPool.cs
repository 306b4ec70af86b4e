namespace Engine.Ui;

public interface ISpawnListener
{
    void WhenSpawned();
    void WhenDespawned();
}

/// <summary>Keeps copies of templates for reuse.</summary>
public sealed class SpawnPool : Component
{
    public SceneObject Spawn(SceneObject template, Transform? parent = null) => throw new System.NotImplementedException();
    public void Despawn(SceneObject spawned) => throw new System.NotImplementedException();
    public void DespawnAll() => throw new System.NotImplementedException();
}
