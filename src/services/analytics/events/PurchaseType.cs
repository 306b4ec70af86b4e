namespace Analytics.AnalyticsEvent;

/// <summary>Where the player spent something. The numbers stand in the statistics.</summary>
public enum PurchaseType { Chest, Coins, Talents, DailyDeal, TimeChest, Vendor, DailyTaskStart, IAP, Autoplay }
