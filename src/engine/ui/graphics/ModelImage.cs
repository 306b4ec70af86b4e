namespace Engine.Ui;

/// <summary>A lit, animated model inside a canvas.</summary>
public sealed class ModelImage : Graphic
{
    [Authored] public SceneObject? Template { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public SceneObject? Model => throw new System.NotImplementedException();
}
