using Engine.Ui;
using Tavu.ExtensionMethods;

namespace Tavu.View.Behaviour;

/// <summary>Makes a part of a canvas invisible and deaf while its view is hidden.</summary>
public sealed class ViewCanvasGroupBehaviour : AViewBehaviour
{
    /// <summary>Whether controls answer while it is shown.</summary>
    [Authored] private bool _interactable = true;

    /// <summary>Whether it stops the pointer while it is shown.</summary>
    [Authored] private bool _blocksRaycasts = true;

    public override void OnShowView(BaseParentViewBehaviour? parentView = null)
    {
        Switch(true);
        base.OnShowView(parentView);
    }

    public override void OnHideView(BaseParentViewBehaviour? parentView = null)
    {
        Switch(false);
        base.OnHideView(parentView);
    }

    private void Switch(bool on)
    {
        if (Get<CanvasGroup>() is not { } group)
            return;
        group.SetVisible(on);
        group.Interactable = on && _interactable;
        group.BlocksPointer = on && _blocksRaycasts;
    }
}
