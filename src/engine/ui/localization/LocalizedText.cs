namespace Engine.Ui;

/// <summary>
/// Writes a term's translation to the text beside it, with parameters from the components of the same object. Disabled
/// or without a term it leaves the text alone.
/// </summary>
[Requires(typeof(Text))]
public sealed class LocalizedText : Component
{
    private string _term = "";
    private bool _isOn;

    [Authored, Term]
    public string Term
    {
        get => _term;
        set
        {
            _term = value;
            Localize();
        }
    }

    /// <summary>Writes the text anew, as after a change of its parameters.</summary>
    public void Localize()
    {
        if (_term != "" && _isOn)
            Require<Text>().Value = Localization.Fill(Localization.Translate(_term), SceneObject);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _isOn = true;
        Localization.LanguageChanged += Localize;
        Localize();
    }

    protected override void WhenDisabled()
    {
        _isOn = false;
        Localization.LanguageChanged -= Localize;
        base.WhenDisabled();
    }
}
