using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

public interface IOnCellTechnology
{
    /// <summary>Whether the player could use it there now, whatever it costs.</summary>
    bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber);
}

/// <summary>Used by a unit on the cell where it stands.</summary>
public interface IOnCellUnitTechnology : IOnCellTechnology;

public interface IOnUnitTechnology
{
    bool IsValidFor(IGameWorld gameWorld, ABaseUnit unit);
}

/// <summary>Does its work when it becomes known, and again whenever the match is loaded.</summary>
public interface IOnUnlockTechnologyListener
{
    /// <summary>For what is known from the start: at every load, before the other call.</summary>
    void OnUnlockTechnology(ABasePlayer player, IGameWorld gameWorld);

    /// <summary>For all that is unlocked, at every load.</summary>
    void OnLoadUnlockedTechnology(ABasePlayer player, IGameWorld gameWorld);
}

/// <summary>Pays when it is used.</summary>
public interface IOneTimeRewardTechnologyPreset
{
    CurrencyAmountInt[] OneTimeRewards { get; }
}
