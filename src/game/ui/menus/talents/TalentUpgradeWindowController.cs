using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using UI.Menu;

namespace TalentSystem.UI;

public sealed record UpgradeTalentContext(TalentDefinition TalentToUpgrade);

/// <summary>The player has seen it: its medal flies to the isle.</summary>
public sealed record UpgradeTalentReturnContext(TalentDefinition Talent);

/// <summary>Pictures run through a medal, slower and slower, until the talent is found that has risen.</summary>
public sealed class TalentUpgradeWindowController : WindowControllerExtended<UpgradeTalentContext>
{
    private const float UnfoldSeconds = 0.26f;

    [Authored] private int rollImagesCount = 30;
    [Authored] private float rollImagesTime = 3;
    [Authored] private Ease rollImagesEase = Ease.OutSine;
    /// <summary>The talent is found so many seconds before the pictures would rest by themselves.</summary>
    [Authored] private float endRollTimeOffset = 0.3f;
    [Authored] private Text talentName = null!;
    [Authored] private Text levelText = null!;
    [Authored] private Text talentDescription = null!;
    [Authored] private Text prevValueText = null!;
    [Authored] private Text nextValueText = null!;
    [Authored] private Image talentIcon = null!;
    [Authored] private TalentRevelEffectController revealEffect = null!;
    [Authored] private SceneObject afterRolledContent = null!;
    /// <summary>What appears around the medal at the same moment.</summary>
    [Authored] private SceneObject Rays = null!;
    [Authored] private SceneObject Level = null!;
    [Authored] private SceneObject upgradeValueTextRoot = null!;
    [Authored] private Button confirmButton = null!;
    /// <summary>Stands where the name will be.</summary>
    [Authored, Term] private string _rollingTerm = "";
    /// <summary>Unfolds when the talent is found.</summary>
    [Authored] private RectTransform _frame = null!;
    /// <summary>Canvas units.</summary>
    [Authored] private float _heightWhileRolling = 150;

    private TalentDefinition _targetTalent = null!;
    private float _height;

    public override void OnWindowReady()
    {
        base.OnWindowReady();
        Roll();
    }

    /// <summary>A tap anywhere ends the rolling.</summary>
    public void Hurry() => Tweens.KillAll(this, complete: true);

    /// <summary>The back key hurries the wheel, and then leads on like the button.</summary>
    public override void HandleBackKeyPress()
    {
        if (Tweens.KillAll(this, complete: true) == 0)
            OnConfirmClicked();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        confirmButton.Clicked.Add(OnConfirmClicked);
        _height = _frame.SizeDelta.Y;
    }

    protected override void Prepare(UpgradeTalentContext context)
    {
        _targetTalent = context.TalentToUpgrade;
        ShowResult(false);
        levelText.Value = $"{_targetTalent.CurrentLevel}";
        talentDescription.Value = _targetTalent.DescriptionLocalized;
        talentIcon.Sprite = AGame.Service<TalentManager>().AllTalents[0].Image;
        upgradeValueTextRoot.SetActive(_targetTalent.Attribute is AFloatTalentAttribute);
        if (_targetTalent.Attribute is not AFloatTalentAttribute value)
            return;
        prevValueText.Value = value.Describe(_targetTalent.CurrentLevel - 1);
        nextValueText.Value = value.Describe(_targetTalent.CurrentLevel);
    }

    private void Roll()
    {
        SoundSystem.Play("TalentUpgrade_Roulette");
        var pictures = DrawPictures();
        var index = 0;
        Tweens.To(() => index, value => talentIcon.Sprite = pictures[index = value].Image, pictures.Count - 1, rollImagesTime - endRollTimeOffset)
            .Eased((time, _, _, _) => Eases.Evaluate(rollImagesEase, time, rollImagesTime)).RealTime().On(this)
            .OnComplete(() =>
            {
                talentIcon.Sprite = _targetTalent.Image;
                revealEffect.Play();
                talentIcon.Transform.TweenPunchScale(new Vector3(0.35f), 0.4f, 3, 0.4f).RealTime();
                ShowResult(true);
            });
    }

    /// <summary>No picture comes twice in a row, and the last one is the talent that has risen.</summary>
    private List<TalentDefinition> DrawPictures()
    {
        var all = AGame.Service<TalentManager>().AllTalents;
        List<TalentDefinition> drawn = [];
        for (var i = 1; i < rollImagesCount; i++)
            drawn.Add(new WeightedRandomBag<TalentDefinition>(all, talent => talent.BaseRandomWeight, talent => drawn.Count == 0 || talent != drawn[^1]).GetRandom()!);
        return [.. drawn, _targetTalent];
    }

    private void ShowResult(bool isFound)
    {
        afterRolledContent.SetActive(isFound);
        Rays.SetActive(isFound);
        Level.SetActive(isFound);
        talentName.Value = isFound ? _targetTalent.NameLocalized : Localization.Translate(_rollingTerm);
        if (isFound)
            _frame.TweenSizeDelta(_frame.SizeDelta with { Y = _height }, UnfoldSeconds).Eased(Ease.OutBack).RealTime();
        else
            _frame.SizeDelta = _frame.SizeDelta with { Y = _heightWhileRolling };
    }

    private void OnConfirmClicked() => CloseWindow(new UpgradeTalentReturnContext(_targetTalent));
}
