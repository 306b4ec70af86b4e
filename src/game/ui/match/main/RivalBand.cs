using Engine.Ui;

namespace UI.LevelUI;

/// <summary>Names the rival whose turn it is, in his colour.</summary>
public sealed class RivalBand : Component
{
    [Authored] private Text _name = null!;
    [Authored] private Image _sign = null!;
    /// <summary>Tells whose turn it is.</summary>
    [Authored, Term] private string _turnTerm = "";
    [Authored] private Graphic[] _lines = [];
    /// <summary>Stands for the name of nature.</summary>
    [Authored, Term] private string _natureTerm = "";

    /// <summary>Says how to hurry the rivals, to those who have waited for a while.</summary>
    [Authored] private SceneObject _hint = null!;
    [Authored] private float _secondsToHint = 1.5f;

    private IPlayer? _shown;
    private float _waited;

    /// <summary>The first picture already has the name.</summary>
    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _waited = 0;
        _hint.SetActive(false);
        NamePlayer();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        NamePlayer();
        _waited += Clock.UnscaledDelta;
        // Whoever taps knows by now.
        if (Input.PrimaryPressed)
            _waited = float.NegativeInfinity;
        _hint.SetActive(_waited >= _secondsToHint);
    }

    private void NamePlayer()
    {
        if (VevIvaz.Map.GameWorld?.CurrentPlayer is not { } player || ReferenceEquals(player, _shown))
            return;
        _shown = player;
        _name.Value = player.PlayerNumber == 0 ? Localization.Translate(_natureTerm) : Localization.Fill(Localization.Translate(_turnTerm), _ => player.PlayerName ?? "");
        _sign.Sprite = (player as HexPlayer)?.Data.PlayerPreset?.RaceIcon;
        _sign.SceneObject.SetActive(_sign.Sprite.Exists());
        foreach (var line in _lines)
            line.Color = player.BaseData.Color;
    }
}
