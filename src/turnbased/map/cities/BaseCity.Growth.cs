using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Level, population, income and siege.</summary>
public abstract partial class BaseCity
{
    CityPersistentData ICityData.CityPersistentData => PersistentData;
    public virtual CityPreset CityPreset => PersistentData.CityPreset!;
    public virtual int Level => PersistentData.Level;
    public virtual int TotalPopulation => PersistentData.TotalPopulation;
    public virtual int PopulationProgress => PersistentData.PopulationProgress;
    public virtual int SiegeTurn => PersistentData.SiegeTurn;

    /// <summary>An enemy stands in it and waits until he can take it. The siege itself outlasts one who falls there.</summary>
    public bool IsBesieged => SiegeTurn >= 0 && BaseCell.Units?.Exists(unit => !ReferenceEquals(unit.GetOwnerPlayer(), this.GetOwnerPlayer())) == true;

    public int BonusUnitCap => PersistentData.BonusUnitCap;
    public int BonusIncome => PersistentData.BonusIncome;
    public int BonusLand => PersistentData.BonusLand;
    public bool LvlUpBonusAvailable { get => PersistentData.LevelUpBonusAvailable; set => PersistentData.LevelUpBonusAvailable = value; }

    /// <summary>The population for the next level is gathered anew.</summary>
    public virtual void SetLevel(int level, bool notify)
    {
        PersistentData.Level = level;
        SetPopulationProgress(0, notify: false);
        NotifyIf(notify);
    }

    public virtual void SetTotalPopulation(int totalPopulation, bool notify)
    {
        PersistentData.TotalPopulation = totalPopulation;
        NotifyIf(notify);
    }

    public virtual void SetPopulationProgress(int progress, bool notify)
    {
        PersistentData.PopulationProgress = progress;
        Graphic?.OnProgress();
        NotifyIf(notify);
    }

    public void SetBonusUnitCap(int bonusUnitCap, bool notify)
    {
        PersistentData.BonusUnitCap = bonusUnitCap;
        NotifyIf(notify);
    }

    public void SetBonusLand(int radius, bool notify)
    {
        PersistentData.BonusLand = radius;
        NotifyIf(notify);
    }

    public void SetBonusIncome(int bonusIncome, bool notify)
    {
        PersistentData.BonusIncome = bonusIncome;
        MapEvents.Raise(new PerTurnIncomeChangedEvent());
        NotifyIf(notify);
    }

    /// <param name="turn">The one in which the siege began; -1 ends it.</param>
    public virtual void SetSiegeTurn(int turn, bool notify)
    {
        PersistentData.SiegeTurn = turn;
        if (notify)
            OnSiegeChanged(turn >= 0);
        NotifyIf(notify);
    }

    public int GetTotalPopulationNeededToLevelUp() => CityPreset.GetPopulationToLevelUp(Level);
    public int GetPopulationNeededToLevelUp() => GetTotalPopulationNeededToLevelUp() - PopulationProgress;

    /// <summary>What goes beyond the next level is lost: only the missing part becomes inhabitants, and the new level starts empty.</summary>
    public void AddPopulation(int amount)
    {
        var missing = Math.Max(0, GetPopulationNeededToLevelUp());
        SetPopulationProgress(PopulationProgress + amount, notify: false);
        SetTotalPopulation(TotalPopulation + Math.Min(amount, missing), notify: false);
        if (amount >= missing)
            LevelUp();
        ForceUpdateData();
    }

    /// <summary>Only announces it: the rules raise the level.</summary>
    public void LevelUp() => MapEvents.Raise(new CityLevelledUpEvent(this));

    public virtual int GetIncomePerTurn() => CityPreset.GetCurrentBaseIncome(Level) + BonusIncome + (IsCapital ? CityPreset.BonusIncomeForCapital : 0);

    /// <summary>The first turn pays nothing.</summary>
    public virtual void OnStartMyTurn(IGameWorldState gameWorldState)
    {
        if (gameWorldState.TurnNumber <= 1 || !this.TryGetOwnerPlayer(out var player))
            return;
        var income = new CurrencyAmountInt(CityPreset.BaseIncome!.CurrencyDefinition, GetIncomePerTurn());
        MapEvents.Raise(new AddCurrencyToPlayerEvent(income, player.PlayerNumber, this, null));
    }

    protected virtual void OnSiegeChanged(bool besieged) { }

    private void NotifyIf(bool notify)
    {
        if (notify)
            ForceUpdateData();
    }
}
