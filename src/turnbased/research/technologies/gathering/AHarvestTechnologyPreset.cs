/*
 * Finds the harvested object on a cell, lets the subclass pay for it and queues its removal.
 * Subclasses say which preset is harvested, what is paid and which cells matter, and can pay
 * through TryFeedCity or PayForager. For the texts, GetTechnologyWithInfo first files the
 * technology under its preset, and TechnologyInfoDictionary later calls GetCurrentInfoForObject
 * for a particular object. That path and GetMapObjectRelevantInfo both end in AddInfo.
 */
using Engine.Ui;
using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.I2Utils.UniversalTranslation.CurrencySystem;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Takes an object off its cell and pays for it: gathering and hunting, by a city or by a unit on the spot.</summary>
public abstract class AHarvestTechnologyPreset : ARemoveMapObjectTechnologyPreset, ITechnologyWithMapObjectInfo, ITechnologyWithAdditionalInfo
{
    /// <summary>The object's window shows <see cref="RelevantInfo"/>.</summary>
    [Authored] public bool HasInfo;
    [Authored] public I2UniversalTranslation RelevantInfo;
    /// <summary>Shown while the technology is locked.</summary>
    [Authored] public TechnologyLockedInfoPreset? LockedInfo;
    /// <summary>One line for each amount that it pays.</summary>
    [Authored, Term] public string CurrencyRewardTerm = "";
    /// <summary>How amounts look in these texts.</summary>
    [Authored] public UTCurrencyAmountParamSOPreset DisplayPreset = null!;

    /// <summary>What it takes away.</summary>
    protected abstract AMapObjectPreset? HarvestedPreset { get; }

    /// <summary>What the texts promise, the main amount first.</summary>
    protected abstract IReadOnlyList<CurrencyAmountInt> ShownRewards { get; }

    public override IMapObject? GetMapObjectToRemove(ABaseCell cell) => cell.FindMapObject(HarvestedPreset);

    public override void ApplyTechnology(IGameWorld gameWorld, ABaseCell onCell)
    {
        var mapObject = GetMapObjectToRemove(onCell);
        // Paid before the removal is queued, so that the payment still finds the object in its
        // place.
        if (mapObject != null)
            AddRewards(gameWorld, onCell, mapObject);
        QueueRemoval(mapObject, gameWorld);
    }

    /// <summary>
    /// Reads the first amount, so ShownRewards must hold at least one.
    /// </summary>
    public override I2UniversalTranslation GetDescriptionTranslation() => base.GetDescriptionTranslation() with { LocalizeParams = [GetRewardParam(ShownRewards[0])] };

    public virtual List<I2UniversalTranslation> GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo)
    {
        additionalInfo ??= new(1);
        // Two amounts add two lines, behind what the list already holds.
        foreach (var reward in ShownRewards)
            additionalInfo.Add(new(CurrencyRewardTerm, 0, [GetRewardParam(reward), new StringLocalizeParam("Currency", reward.CurrencyDefinition!.CurrencyTitle)]));
        return additionalInfo;
    }

    public virtual bool TryGetMainInfo(out I2UniversalTranslation info)
    {
        info = HasInfo ? RelevantInfo with { LocalizeParams = [GetRewardParam(ShownRewards[0])] } : default;
        return HasInfo;
    }

    public virtual bool GetTechnologyWithInfo(Technology technology, TechnologyInfoDictionary dictionary)
    {
        // The && binds before the ||: with HasInfo the technology is listed, locked or not;
        // without it, only while it is locked and has a LockedInfo.
        if (HarvestedPreset == null || !HasInfo && (LockedInfo == null || technology.IsUnlocked))
            return false;
        dictionary.GetTechList(HarvestedPreset).Add(technology);
        return true;
    }

    public virtual void GetMapObjectRelevantInfo(Research research, MapObjectInfoDictionary dictionary)
    {
        if (HarvestedPreset != null)
            AddInfo(research.IsUnlocked, research, dictionary.GetPriorityList(HarvestedPreset));
    }

    public virtual void GetCurrentInfoForObject(IMapObject mapObject, Technology technology, IGameWorld gameWorld, int playerNumber, PriorityList<I2UniversalTranslation> infoList)
    {
        // An object held by something other than a cell adds nothing.
        if (mapObject.ContainerLocation is ABaseCell cell && IsWorthTelling(cell, playerNumber))
            AddInfo(technology.IsUnlocked, technology.ParentResearch, infoList);
    }

    /// <summary>
    /// Called only when the cell holds such an object, and before that object is removed.
    /// </summary>
    protected abstract void AddRewards(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject);

    /// <summary>Whether objects on that cell concern the player.</summary>
    protected abstract bool IsWorthTelling(ABaseCell cell, int playerNumber);

    /// <summary>The land's city grows.</summary>
    protected static bool TryFeedCity(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject, CurrencyAmountInt growth)
    {
        // False when there is no land or its owner is not a city, which tells the caller that
        // nothing was paid. Only the number of the growth is passed on, not its currency.
        if (onCell.GetMapEntityOnCell<OwnedLand>()?.Owner is not BaseCity city)
            return false;
        gameWorld.MapEventAggregator.Trigger(new AddPopulationToCityEvent(city, growth.Value, mapObject, mapObject.GetPosition()));
        return true;
    }

    /// <summary>The player of the unit on the cell is paid; the unit spends an action.</summary>
    protected static void PayForager(IGameWorld gameWorld, ABaseCell onCell, IMapObject mapObject, CurrencyAmountInt[] rewards)
    {
        var unit = onCell.GetMapEntityOnCell<ABaseUnit>();
        // No unit, or one without an owner, means no reward and no action spent.
        if (unit == null || !unit.TryGetOwnerPlayer(out var player))
            return;
        gameWorld.MapEventAggregator.Trigger(new AddCurrencyToPlayerEvent(rewards, player.PlayerNumber, mapObject, mapObject.GetPosition()));
        unit.SpendActionPoint();
    }

    /// <summary>
    /// Adds up to two texts: the main one if there is one, and the locked one while the research is
    /// missing. A technology known from the start may have no parent research; it is unlocked, so
    /// the title is not read.
    /// </summary>
    private void AddInfo(bool isUnlocked, Research? research, PriorityList<I2UniversalTranslation> infoList)
    {
        if (TryGetMainInfo(out var info))
            infoList.Add(info);
        if (!isUnlocked && LockedInfo != null)
            infoList.Add(LockedInfo.GetUniversalTranslation(research!.Preset!.TitleTerm));
    }

    private CurrencyAmountLocalizeParam GetRewardParam(CurrencyAmountInt amount) => new("Reward", amount, DisplayPreset);
}
