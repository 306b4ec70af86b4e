namespace Analytics;

/// <summary>Which of the questions for a rating it was.</summary>
public enum RatingType { Primary, Secondary, Extra }

public enum RatingResultType { Rated, OnlyClaim, Refused }

/// <summary>The player was asked to rate the game, and has answered.</summary>
public readonly record struct EventRatingInteraction(RatingType Type, RatingResultType Result) : IEvent;

/// <summary>The player went to look at another game of ours.</summary>
/// <param name="AppImpressions">How often that game was shown.</param>
/// <param name="OverallImpressions">How often any of them was.</param>
/// <param name="InteractionsCount">How many of them have paid so far.</param>
public readonly record struct EventCrossPromotionInteraction(string AppPackage, int AppImpressions, int OverallImpressions, int InteractionsCount) : IEvent;

/// <summary>A player without an older account has logged in.</summary>
public readonly record struct EventNewUserMigrationInteraction : IEvent;

/// <summary>What an older player had was taken over.</summary>
public readonly record struct EventMigrationUploadInteraction : IEvent;
