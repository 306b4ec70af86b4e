using Tavu.Purchasing.Display;

namespace UI.Menu;

/// <summary>The answer of the claim window.</summary>
/// <param name="RewardsDoubled">The player has also taken what the bard adds, whatever that was.</param>
public readonly record struct ClaimWindowReturnData(bool RewardsDoubled, ClaimRewardParams.BonusClaimForAdType BonusClaimType);
