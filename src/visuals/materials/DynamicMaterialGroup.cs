namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>Does the same with all elements on its object and below it that are active when it is enabled.</summary>
public sealed class DynamicMaterialGroup : DynamicMaterial
{
    [Authored] public List<SceneObject> IgnoreObjects = [];

    protected override UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnBeforeUpdate;

    protected override IRendererWrapper CreateRendererWrapper()
    {
        var group = new RendererWrapperGroup();
        group.Collect(SceneObject, IgnoreObjects);
        return group;
    }
}
