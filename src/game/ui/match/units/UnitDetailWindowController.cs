/*
 * Chooses what to show from the context it is opened with: a card, a unit on the map, or an offer
 * to train one. PrepareToOpenWindow asks the card presenter first and then branches. ShowUnit
 * reads the current numbers of the unit, while ShowOffer has no unit yet and works them out
 * through Foresee. Both use ShowKind for what follows from the preset and ShowPowers for the
 * fighting values. They write to the same view, so each also sets the record and the train button
 * that the other wants differently.
 */
using Engine.Ui;
using Map.Rules;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.Purchasing;
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using UI.Window;

namespace UI.Menu.EquipView;

/// <summary>
/// What a unit is good for: one on the map, or one before it is trained. Answers true when the player wants to train it.
/// Outside matches it shows heroes, and cards that nobody need own.
/// </summary>
public sealed class UnitDetailWindowController : ACardWindow
{
    [Authored] private CardPresenter Card = null!;
    [Authored] private CurrencyDefinitionInt currencyToShowInOverlay = null!;
    /// <summary>Closes a card that is tapped beside.</summary>
    [Authored] private TapBesideCard tapToClose = null!;
    /// <summary>All that is shown in a match.</summary>
    [Authored] private SceneObject Unit = null!;
    [Authored] private UnitUIView _view = null!;
    [Authored] private ClassicCombatSystem combatSystem = null!;
    /// <summary>Shows the unit as it looks on the map; its icon stands in where there is no model.</summary>
    [Authored] private UnitPortrait? _figure;
    [Authored] private Panel? _figureGround;
    [Authored] private Color _natureColor = new(0.45f, 0.55f, 0.42f);
    [Authored] private BroughtCardDisplay itemDisplay = null!;

    /// <summary>Whose unit it is and how it has fared.</summary>
    [Authored] private SceneObject _record = null!;
    [Authored] private Text? playerName;
    [Authored] private Image? teamFlag;

    /// <summary>Closes the window with true.</summary>
    [Authored] private Button applyTechnologyBtn = null!;
    [Authored] private LocalizedText? buildBtnText;
    [Authored] private CurrencyDisplay? buildCurrencyDisplay;
    [Authored, Term] private string trainTerm = "";
    [Authored, Term] private string notEnougCurrencyTerm = "";

    /// <param name="context">A unit, the offer to train one, or a card.</param>
    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        var isCard = Card.TryShow(context);
        Card.SceneObject.SetActive(isCard);
        Unit.SetActive(!isCard);
        tapToClose.IsEnabled = isCard;
        CurrenciesInOverlay = isCard ? [currencyToShowInOverlay] : [];
        switch (context)
        {
            case BaseHexUnit unit:
                ShowUnit(unit);
                break;
            case UseTechnologyPopupWindow.UseTechnologyParams { Preset: ABuildUnitTechnologyPreset { UnlockedUnitPreset: HexUnitPreset preset }, TargetPlayer: HexPlayer player } use:
                ShowOffer(use, preset, player);
                break;
            // Neither a card nor one of the two known contexts, so nothing would be left to show.
            // A null context ends here too, unless the card presenter accepts it.
            case var _ when !isCard:
                CloseWindowImmediately();
                break;
        }
    }

    public override void ShowWhereToGet(CurrencyAmountInt price)
    {
        // The base class is asked only when Trade has made no offer of its own.
        if (!Trade.OfferMissing(price))
            base.ShowWhereToGet(price);
    }

    private void ShowUnit(BaseHexUnit unit)
    {
        var (data, owner) = (unit.HexData, unit.GetOwnerPlayer());
        // A unit without an owner, or whose owner has a number of 0 or less, gets the nature
        // colour. The same colour goes to the figure, the name and the flag.
        var color = owner is { PlayerNumber: > 0 } ? owner.BaseData.Color : _natureColor;
        ShowKind((HexUnitPreset)data.BaseUnitPersistentData.UnitPreset!, color, data.CurrentLeveledStats.Abilities);
        // The card is looked up by the preset of GetCrewOrSelf, which need not be the one whose
        // title and icon are shown above.
        itemDisplay.Show(owner as HexPlayer, unit.GetCrewOrSelf().BaseData.BaseUnitPersistentData.UnitPreset);
        ShowPowers(data.AttackFactor, data.CounterAttack, data.DefenceFactor, data.AttackRange);
        _view.SetHitPoints(data.HitPoints, data.MaxHitPoints);
        // Goes through int so that only whole points are shown as remaining.
        _view.SetMovementPoints((Fixed64)(int)data.MovementPoints, data.MaxMovementPoints);
        _view.SetCurrentLevel(data.DisplayLevel);
        _view.SetKillCount(data.KillCount, data.KillCountToLevelUp, data.TotalKillCount, data.Level >= data.MaxLevel);
        _record.SetActive(true);
        applyTechnologyBtn.SceneObject.SetActive(false);
        if (playerName.Exists())
            (playerName.Value, playerName.Color) = (owner?.PlayerName ?? "", color);
        if (teamFlag.Exists())
            teamFlag.Color = color;
    }

    private void ShowOffer(UseTechnologyPopupWindow.UseTechnologyParams use, HexUnitPreset preset, HexPlayer player)
    {
        var stats = default(HexUnitLeveledStats);
        // Comparing with true covers two cases at once: a player without UnitsData gives null, and
        // a unit without stats of its own gives false. Both fall back to the base stats of the
        // preset.
        if (player.Data.UnitsData?.GetStatsForUnit(preset, out stats) != true)
            HexUnitLeveledStats.GetBaseStats(preset, ref stats, 1);
        ShowKind(preset, player.BaseData.Color, stats.Abilities);
        itemDisplay.Show(player, preset);
        // Attack, defence, hit points and movement are taken with the effects applied, counter
        // attack and range from the stats as they are.
        var trained = Foresee(preset, player, stats);
        ShowPowers(trained.Attack, stats.CounterAttack, trained.Defense, stats.AttackRange);
        _view.SetMaxHitPoints(trained.MaxHitPoints);
        _view.SetMaxMovementPoints(trained.MaxMovementPoints);
        _record.SetActive(false);
        applyTechnologyBtn.SceneObject.SetActive(true);
        // Pressing needs both enough currency and no obstacle. The button stays visible otherwise,
        // and its text gives the reason.
        applyTechnologyBtn.Interactable = use is { HasEnoughCurrency: true, Obstacle: null };
        // An obstacle outranks the price: its term is shown even when the currency is missing as
        // well.
        if (buildBtnText.Exists())
            buildBtnText.Term = use.Obstacle ?? (use.HasEnoughCurrency ? trainTerm : notEnougCurrencyTerm);
        // Only the first of the costs is shown on the button.
        if (player.GetTechnologyUseCost(use.Preset)?.FirstOrDefault() is { } price)
            buildCurrencyDisplay.OrNull()?.SetAmount(price);
    }

    /// <summary>A new unit has what its player's people and researches give to all.</summary>
    private static CachedEffectStats Foresee(HexUnitPreset preset, HexPlayer player, in HexUnitLeveledStats stats)
    {
        // Effects of the preset and of the player are gathered in one priority list before any is
        // applied, so the list decides their order and not where they came from. Each is applied
        // with the same unchanged starting stats beside the running result.
        var trained = new CachedEffectStats(stats);
        using var effects = TempPriorityList<IEffect>.GetList();
        preset.GetEffectContainer.GetEffects(effects);
        player.GetEffectContainer.GetEffects(effects);
        foreach (var effect in effects)
            trained.Apply(effect, stats);
        return trained;
    }

    private void ShowKind(HexUnitPreset preset, Color color, IReadOnlyList<ABaseHexUnitAbilityPreset> cardAbilities)
    {
        _view.SetTitle(preset.TitleTerm);
        _view.SetDescritption(new I2UniversalTranslation(preset.DescriptionTerm));
        _view.SetIcon(preset.Icon);
        if (_figureGround.Exists())
            (_figureGround.Color, _figureGround.LowerColor) = (Color.Lerp(color, Color.White, 0.6f), Color.Lerp(color, Color.White, 0.3f));
        // The icon is hidden only if the figure reports that it shows a model. With no figure
        // authored the left side is null, which is not true, so the icon stays.
        _view.MainIcon.OrNull()?.IsEnabled = _figure.OrNull()?.Show(preset, color) != true;
        // Abilities of the unit shown before must go first. One that both the preset and the card
        // bring is then listed once, thanks to Distinct.
        _view.HideAbilities();
        foreach (var ability in preset.Abilities.Concat(cardAbilities).Distinct())
            _view.ShowAbility(ability.TitleTranslation, ability.DescTranslation);
        // Switched off before the lookup, so that a unit without bonuses can leave early without
        // showing those of the last one.
        _view.ToggleBonusWeakness(false);
        if (!combatSystem.TryGetAttackBonuses(preset, out var bonuses))
            return;
        _view.ShowBonuses(bonuses.BonusDamageUnits ?? []);
        _view.ShowWeaknesses(bonuses.WeaknessDamageUnits ?? []);
    }

    private void ShowPowers(int attack, int counterAttack, int defence, int range)
    {
        _view.SetAttackFactor(attack);
        _view.SetCounterAttack(counterAttack);
        _view.SetDefenceFactor(defence);
        _view.SetAttackRange(range);
    }
}
