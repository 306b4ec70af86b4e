namespace Engine.Rendering;

/// <summary>
/// Merges all solids below it into one mesh when its template is loaded. Named objects stay as joints, nameless ones
/// are baked into the joint above, models among them too; an object with a tag becomes a model of its own, to be
/// coloured by itself.
/// </summary>
public sealed class Model : Component
{
    /// <summary>None: the engine's own lit material.</summary>
    [Authored] public Material? Material { get; set; }
    [Authored] public bool CastShadows { get; set; } = true;

    /// <summary>Turns the solids into a mesh with its renderer; called once, by the loading of content.</summary>
    /// <param name="atOnce">Fails where the mesh cannot be built, which otherwise is built when it is first needed.</param>
    internal void Build(bool atOnce)
    {
        if (this.Exists())
            new ModelMerger(this, atOnce).Merge(SceneObject);
    }
}
