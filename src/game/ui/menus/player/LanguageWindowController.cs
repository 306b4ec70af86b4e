using Engine.Rendering;
using Engine.Ui;

namespace UI.Menu;

/// <summary>The languages side by side. A tap on one changes all texts at once, and the window stays.</summary>
public sealed class LanguageWindowController : WindowControllerExtended;

/// <summary>Stands on a language and marks it while it is the one in use.</summary>
public sealed class LanguageToggle : AViewBehaviour
{
    [Authored] private SceneObject? _selector;
    /// <summary>As the texts call it.</summary>
    [Authored] private string language = "";
    [Authored] private Button Choose = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Choose.Clicked.Add(() => Localization.Language = language);
        Localization.LanguageChanged += LocalizationChanged;
    }

    protected override void WhenDestroyed()
    {
        Localization.LanguageChanged -= LocalizationChanged;
        base.WhenDestroyed();
    }

    protected override void OnShow()
    {
        base.OnShow();
        LocalizationChanged();
    }

    private void LocalizationChanged() => _selector.OrNull()?.SetActive(Localization.Language == language);
}

public readonly record struct LanguageSpritePair([property: Authored] string Language, [property: Authored] Sprite? Flag);

/// <summary>Shows the flag of the language in use. Without one for it the picture stays.</summary>
public sealed class LanguageImageSwitcher : AViewBehaviour
{
    [Authored] private Image target = null!;
    [Authored] private List<LanguageSpritePair> definitions = [];

    protected override void OnShow()
    {
        base.OnShow();
        if (definitions.Find(pair => pair.Language == Localization.Language).Flag is { } flag)
            target.Sprite = flag;
    }
}
