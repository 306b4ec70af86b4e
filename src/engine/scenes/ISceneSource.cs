namespace Engine;

/// <summary>Knows scenes by name and puts their objects together.</summary>
internal interface ISceneSource
{
    /// <summary>The path of the scene, or null when there is none of that name or path.</summary>
    string? FindPath(string nameOrPath);

    /// <summary>
    /// Makes the roots in the scene, with everything below them but without any hook: objects with the constructor
    /// that takes the scene, components with <see cref="SceneObject.Attach"/>. The hooks run when all are there.
    /// </summary>
    void Build(Scene scene);
}
