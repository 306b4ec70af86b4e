using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace UI.LevelUI;

/// <summary>A picture and a sentence, as about a place that was found. It goes by itself or with a tap.</summary>
public sealed class GenericInfoWindowController : BaseWindowController
{
    [Authored] private Image? _icon;
    [Authored] private I2UniversalTranslationBehaviour? _universalTranslation;
    /// <summary>How long it can be read.</summary>
    [Authored] private float _seconds = 2;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is not IGenericInfoWindowParams info)
        {
            Debug.LogError("[GenericInfoWindowController] Context for GenericInfoWindowController is not of type IGenericInfoWindowParams");
            return;
        }
        _icon.OrNull()?.Sprite = info.Sprite;
        _universalTranslation.OrNull()?.SetTranslation(info.UniversalTranslation);
    }

    public override void OnWindowReady()
    {
        base.OnWindowReady();
        this.InvokeAfterTimeRealtime(CloseWindow, _seconds);
    }
}

/// <summary>Two pages; the buttons in it turn them.</summary>
public sealed class IntroWindowController : BaseWindowController
{
    [Authored] private SceneObject _firstPage = null!;
    [Authored] private SceneObject _secondPage = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _firstPage.SetActive(true);
        _secondPage.SetActive(false);
    }
}
