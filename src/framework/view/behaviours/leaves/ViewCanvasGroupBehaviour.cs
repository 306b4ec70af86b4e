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

    protected override void OnWanted(bool isWanted)
    {
        if (Get<CanvasGroup>() is not { } group)
            return;
        group.SetVisible(isWanted);
        group.Interactable = isWanted && _interactable;
        group.BlocksPointer = isWanted && _blocksRaycasts;
    }
}
