/*
 * Reads width, height and seed from three input fields on a click and passes them to the preview
 * loader. The click handler is added on creation and taken off again on destruction.
 */
using Engine.Ui;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Utils;

/// <summary>A button that shows the map for the numbers written beside it.</summary>
[Requires(typeof(Button))]
public sealed class ShowMapPreview : Component
{
    [Authored] private NodeMapGenerator NodeMapGenerator = null!;
    [Authored] private MapPreviewLoader MapPreviewLoader = null!;
    [Authored] private InputField SeedInput = null!;
    [Authored] private InputField WidthInput = null!;
    [Authored] private InputField HeightInput = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Require<Button>().Clicked.Add(OnClick);
    }

    protected override void WhenDestroyed()
    {
        // The button may already be gone at this point, so it is not required as it is on
        // creation.
        Get<Button>()?.Clicked.Remove(OnClick);
        base.WhenDestroyed();
    }

    private void OnClick()
    {
        // All three must be whole numbers; empty text fails too, and then the shown picture stays.
        if (int.TryParse(WidthInput.Value, out var width) && int.TryParse(HeightInput.Value, out var height) && int.TryParse(SeedInput.Value, out var seed))
            MapPreviewLoader.UpdatePreview(NodeMapGenerator, width, height, seed);
        else
            Debug.LogError($"No map can be shown for width '{WidthInput.Value}', height '{HeightInput.Value}' and seed '{SeedInput.Value}'", this);
    }
}
