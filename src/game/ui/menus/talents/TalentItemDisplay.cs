/*
 * Shows one authored talent with its picture, name, level and tooltip, and switches between an
 * awake and a sleeping look. UpdateDisplay writes everything from the talent's current state and
 * keeps nothing, so it can be run again whenever the level or the language changes. The tooltip
 * follows the Explain toggle alone, whether a tap or CloseTooltip changes it.
 */
using Engine.Animation;
using Engine.Ui;

namespace TalentSystem.UI;

/// <summary>A talent in its place on the isle. It sleeps on sand until it was bought once. A tap explains it.</summary>
public sealed class TalentItemDisplay : ParentViewBehaviour
{
    private const string Tick = "<sprite name=\"GlyphTick\">";

    [Authored] public TalentDefinition Talent { get; private set; } = null!;
    [Authored] private Image talentImage = null!;
    [Authored] private TalentRevelEffectController revealEffect = null!;
    [Authored] private Text levelText = null!;
    [Authored] private Graphic LevelGround = null!;
    [Authored] private Text nameText = null!;
    [Authored] private Color LevelColor = new(0.63f, 0.42f, 1);
    /// <summary>Of a talent with a single level.</summary>
    [Authored] private Color WholeColor = new(0.39f, 0.83f, 0.44f);
    [Authored] private SceneObject Awake = null!;
    [Authored] private SceneObject Asleep = null!;
    [Authored] private Toggle Explain = null!;
    [Authored] private SceneObject Tooltip = null!;
    [Authored] private Text TooltipTitle = null!;
    [Authored] private Text TooltipWords = null!;

    public Image TalentImage => talentImage;

    public void UpdateDisplay()
    {
        // Level 0 means never bought: the picture is half transparent, the level ground is off and
        // the sleeping object shows.
        var isBought = Talent.CurrentLevel > 0;
        talentImage.Sprite = Talent.Image;
        talentImage.Alpha = isBought ? 1 : 0.5f;
        nameText.Value = Talent.NameLocalized;
        LevelGround.SceneObject.SetActive(isBought);
        // A talent with a single level has no number worth showing, so it gets the tick; one at
        // level 3 of 5 shows "3".
        levelText.Value = Talent.MaxLevel == 1 ? Tick : $"{Talent.CurrentLevel}";
        LevelGround.Color = Talent.MaxLevel == 1 ? WholeColor : LevelColor;
        Awake.SetActive(isBought);
        Asleep.SetActive(!isBought);
        TooltipTitle.Value = Talent.NameLocalized;
        // The value is added only for attributes that can describe one, and only from level 1 on;
        // before that the tooltip holds the bare description.
        TooltipWords.Value = Talent.Attribute is AFloatTalentAttribute value && isBought
            ? $"{Talent.DescriptionLocalized} <b>{value.Describe(Talent.CurrentLevel)}</b>"
            : Talent.DescriptionLocalized;
    }

    /// <summary>
    /// Goes through the toggle instead of hiding the tooltip directly, so that the toggle's state
    /// and the tooltip stay in step.
    /// </summary>
    public void CloseTooltip() => Explain.IsOn = false;

    /// <summary>It has just risen.</summary>
    public void Celebrate()
    {
        revealEffect.Play();
        Transform.TweenPunchScale(new Vector3(0.25f), 0.5f, 4, 0.5f).RealTime();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // The toggle's handler runs only on a change, so the closed state has to be set once here.
        Tooltip.SetActive(false);
        Explain.Changed.Add(isOn =>
        {
            Tooltip.SetActive(isOn);
            // Above its neighbours.
            if (isOn)
                Transform.MoveLast();
        });
        WriteInEachLanguage(UpdateDisplay);
    }
}
