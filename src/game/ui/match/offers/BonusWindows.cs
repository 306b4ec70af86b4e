using Engine.Ui;

namespace UI.LevelUI;

/// <summary>More turns, when the last one is over.</summary>
public sealed class AddTurnsIngameAdBonusWindowController : IngameAdBonusWindowController
{
    [Authored] private Text _bonusTurns = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is IngameBonusTurnsContext match)
            _bonusTurns.Value = $"+{match.BonusTurns}";
    }
}

/// <summary>A unit that has just fallen stands up again.</summary>
public sealed class ReviveIngameAdBonusWindowController : IngameAdBonusWindowController
{
    [Authored] private Image _unitIcon = null!;

    protected override string PlacementID => "ReviveUnit";

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is ReviveIngameAdBonusContext fallen)
            _unitIcon.Sprite = fallen.RelatedUnit.SelectablePreset.Icon;
    }
}

/// <summary>A wider view from a tower than its finder gets anyway.</summary>
public sealed class LookoutTowersAdRewardsController : IngameAdBonusWindowController
{
    [Authored] private RevealRadiusReward selectedReward = null!;

    protected override string PlacementID => "LookoutTowerAd";
    protected override object? AnswerWhenTaken => selectedReward;
    protected override object? AnswerWhenExpired => null;
}
