using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.View.Notifications;

/// <summary>The parts of one toast: an icon beside a title with a description, or beside a single line.</summary>
public sealed class InGameNotificationView : Component
{
    [Authored] public Image Icon = null!;
    /// <summary>Stands there when the news brings none.</summary>
    [Authored] public Sprite? StandardIcon;
    [Authored] public Graphic IconBkg = null!;
    [Authored] public RectTransform IconTransform = null!;
    [Authored] public Text TitleText = null!;
    [Authored] public Text DescriptionText = null!;
    [Authored] public Text InfoText = null!;

    // What translates each line; without it the line takes plain texts only.
    [Authored] public LocalizedText? TitleLocalize;
    [Authored] public LocalizedText? DescriptionLocalize;
    [Authored] public LocalizedText? InfoLocalize;

    public void EnableTitle() => TitleText.SceneObject.SetActive(true);
    public void DisableTitle() => TitleText.SceneObject.SetActive(false);
    public void EnableDescription() => DescriptionText.SceneObject.SetActive(true);
    public void DisableDescription() => DescriptionText.SceneObject.SetActive(false);
    public void EnableInfo() => InfoText.SceneObject.SetActive(true);
    public void DisableInfo() => InfoText.SceneObject.SetActive(false);

    public void SetTitleText(string text) => SetText(TitleText, TitleLocalize, text);
    public void SetDescriptionText(string text) => SetText(DescriptionText, DescriptionLocalize, text);
    public void SetInfoText(string text) => SetText(InfoText, InfoLocalize, text);

    public void SetTitleTerm(string term) => SetTerm(TitleLocalize, term);
    public void SetDescriptionTerm(string term) => SetTerm(DescriptionLocalize, term);
    public void SetInfoTerm(string term) => SetTerm(InfoLocalize, term);

    /// <summary>Parameters come before the term that uses them.</summary>
    public void SetTitleUniversalParams(ILocalizeParam[]? parameters) => SetParams(TitleLocalize, parameters, nameof(SetTitleUniversalParams));
    public void SetDescriptionUniversalParams(ILocalizeParam[]? parameters) => SetParams(DescriptionLocalize, parameters, nameof(SetDescriptionUniversalParams));
    public void SetInfoUniversalParams(ILocalizeParam[]? parameters) => SetParams(InfoLocalize, parameters, nameof(SetInfoUniversalParams));

    internal void ShowTitle(Color titleColor)
    {
        EnableTitle();
        EnableDescription();
        DisableInfo();
        TitleText.Color = titleColor;
    }

    internal void ShowInfo()
    {
        DisableTitle();
        DisableDescription();
        EnableInfo();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Icon.Alpha = IconBkg.Alpha = 0;
    }

    private static void SetText(Text line, LocalizedText? localize, string text)
    {
        if (localize.Exists())
            localize.IsEnabled = false;
        line.Value = text;
    }

    private static void SetTerm(LocalizedText? localize, string term)
    {
        if (!localize.Exists())
            return;
        localize.IsEnabled = true;
        localize.Term = term;
    }

    private void SetParams(LocalizedText? localize, ILocalizeParam[]? parameters, string operation)
    {
        if (localize?.Get<I2UniversalParamProvider>() is { } provider)
            provider.Params = parameters;
        else
            Debug.LogWarning($"[{GetType().Name}].{operation}() - {nameof(I2UniversalParamProvider)} is missing", this);
    }
}
