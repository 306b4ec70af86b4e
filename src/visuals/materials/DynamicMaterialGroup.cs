namespace Wendamar.Framework.Visuals.DynamicMaterial;

/// <summary>Does the same with all active elements on its object and below it, also with those that appear later.</summary>
public sealed class DynamicMaterialGroup : DynamicMaterial
{
    [Authored] public List<SceneObject> IgnoreObjects = [];

    protected override UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnBeforeUpdate;

    private RendererWrapperGroup? _group;

    protected override IRendererWrapper CreateRendererWrapper()
    {
        _group = new RendererWrapperGroup(SceneObject, IgnoreObjects);
        _group.Collect();
        return _group;
    }

    protected override void OnUpdate()
    {
        _group?.Collect();
        base.OnUpdate();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        _group = null;
    }
}
