using Engine.Ui;
using Tavu.Currency;
using Tavu.I2Utils.UniversalTranslation;
using Tavu.I2Utils.UniversalTranslation.CurrencySystem;
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Puts a building on a cell: what building and upgrading have in common.</summary>
public abstract class AStructureTechnologyPreset : OnCellTechnologyPreset, ITechnologyWithMapObjectInfo, ITechnologyWithAdditionalInfo, IRemoteConfigUpdatable
{
    /// <summary>The price of every use.</summary>
    [Authored] private CurrencyAmountInt[] _baseCost = [];
    /// <summary>Where a price from outside is found that replaces it.</summary>
    [Authored] public RemoteConfigValueUpdater RemotePricing = new();

    /// <summary>The window of what it needs shows <see cref="RelevantInfo"/>.</summary>
    [Authored] public bool HasInfo;
    [Authored] public I2UniversalTranslation RelevantInfo;
    /// <summary>Shown while the technology is locked.</summary>
    [Authored] public TechnologyLockedInfoPreset? LockedInfo;
    [Authored] public int LockedInfoPriority;
    /// <summary>Tells how much the city grows.</summary>
    [Authored, Term] public string BaseRewardTerm = "";
    /// <summary>How amounts look in these texts.</summary>
    [Authored] public UTCurrencyAmountParamSOPreset DisplayPreset = null!;

    public override CurrencyAmountInt[]? BaseCost => _baseCost;
    public override TechnologyType Type => TechnologyType.Building;

    /// <summary>What will stand there.</summary>
    protected abstract ABuildablePreset? Result { get; }

    public override void RegisterSavedPresets(DataAssetDictionary dictionary) => dictionary.AddEntry(Result!);

    /// <summary>What its texts are filled with: the growth that the building brings, if any.</summary>
    public ILocalizeParam[]? GetParams() => Result is ICityDevelopmentSourcePreset { BaseCityDevelopment: { } growth } ? [GetRewardParam(growth)] : null;

    public bool TryGetMainInfo(out I2UniversalTranslation info)
    {
        info = HasInfo ? RelevantInfo with { LocalizeParams = GetParams() } : default;
        return HasInfo;
    }

    public void GetMapObjectRelevantInfo(Research research, MapObjectInfoDictionary dictionary) { }
    public abstract bool GetTechnologyWithInfo(Technology technology, TechnologyInfoDictionary dictionary);

    public void GetCurrentInfoForObject(IMapObject mapObject, Technology technology, IGameWorld gameWorld, int playerNumber, PriorityList<I2UniversalTranslation> infoList)
    {
        if (mapObject.ContainerLocation is not ABaseCell cell || !IsValidFor(gameWorld, cell, playerNumber))
            return;
        if (TryGetMainInfo(out var info))
            infoList.Add(info);
        if (!technology.IsUnlocked && LockedInfo != null)
            infoList.Add(LockedInfo.GetUniversalTranslation(technology.ParentResearch!.Preset!.TitleTerm, LockedInfoPriority));
    }

    public virtual List<I2UniversalTranslation> GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo)
    {
        additionalInfo ??= new(1);
        if (Result is ICityDevelopmentSourcePreset { BaseCityDevelopment: { } growth })
            additionalInfo.Add(new(BaseRewardTerm, 0, [GetRewardParam(growth), new StringLocalizeParam("Currency", growth.CurrencyDefinition!.CurrencyTitle)]));
        return additionalInfo;
    }

    public void OnRemoteUpdate() => RemoteConfigFetcher.DoWhenFetchFinished(RemoteUpdate);
    public void RemoteUpdate() => RemotePricing.UpdateValue<RemoteIngamePricingEntry>(UpdateRewardsFunc, logWarnings: true);

    /// <summary>A price that is missing or no price at all leaves the authored one.</summary>
    public void UpdateRewardsFunc(RemoteIngamePricingEntry? remoteValue, RemoteUpdateResolveResult result)
    {
        if (result == RemoteUpdateResolveResult.Success && remoteValue is { Price: var price } && price.IsPrice())
            _baseCost = [price];
    }

    protected ILocalizeParam GetRewardParam(CurrencyAmountInt amount) => new CurrencyAmountLocalizeParam("Reward", amount, DisplayPreset);
}
