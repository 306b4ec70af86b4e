using Engine.Ui;
using Tavu.ExtensionMethods;

namespace Tavu.View.Behaviour;

/// <summary>Switches a component beside it on and off with its view.</summary>
public abstract class AComponentViewBehaviour<T> : AViewBehaviour where T : Component
{
    private T? _target;

    protected T? Target => _target = _target.OrNull() ?? Get<T>();

    /// <summary>False: the component keeps its own state.</summary>
    protected virtual bool IsSwitching => true;

    protected override void OnWanted(bool isWanted)
    {
        if (IsSwitching && Target is { } target)
            target.IsEnabled = isWanted;
    }
}

/// <summary>Makes a part of a canvas invisible and deaf while its view is hidden.</summary>
public sealed class ViewCanvasGroupBehaviour : AViewBehaviour
{
    /// <summary>Whether controls answer while it is shown.</summary>
    [Authored] private bool _interactable = true;

    /// <summary>Whether it stops the pointer while it is shown.</summary>
    [Authored] private bool _blocksRaycasts = true;

    protected override void OnWanted(bool isWanted)
    {
        if (Get<CanvasGroup>() is not { } group)
            return;
        group.SetVisible(isWanted);
        group.Interactable = isWanted && _interactable;
        group.BlocksPointer = isWanted && _blocksRaycasts;
    }
}

/// <summary>Switches any components on and off with its view.</summary>
public sealed class ViewUniversalBehaviour : AViewBehaviour
{
    [Authored] public List<Component> ComponentsToDisable = [];

    protected override void OnWanted(bool isWanted) => ComponentsToDisable.ForEach(component => component.IsEnabled = isWanted);
}
