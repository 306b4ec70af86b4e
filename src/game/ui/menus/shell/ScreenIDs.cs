namespace UI.Menu;

/// <summary>The screens that the game knows by name. Each is a scene of that name.</summary>
public static class ScreenIDs
{
    public enum ScreenID { PLAY_SCREEN, LEVEL_SCREEN, EQUIP_SCREEN, SHOP_SCREEN, TALENT_SCREEN, VILLAGE_SCREEN, EVENTS_SCREEN }

    public const string PLAY_SCREEN = "PlayView";
    /// <summary>A running match.</summary>
    public const string LEVEL_SCREEN = "Dungeon";
    public const string EQUIP_SCREEN = "EquipmentView";
    public const string SHOP_SCREEN = "ShopView";
    public const string TALENT_SCREEN = "TalentView";
    public const string VILLAGE_SCREEN = "VillageView";
    public const string EVENTS_SCREEN = "EventsView";

    /// <summary>Belongs to no button of the navigation.</summary>
    public const string CUSTOM_MAP_SCREEN = "CustomMap";

    private static readonly string[] ScreenIDStrings = [PLAY_SCREEN, LEVEL_SCREEN, EQUIP_SCREEN, SHOP_SCREEN, TALENT_SCREEN, VILLAGE_SCREEN, EVENTS_SCREEN];

    /// <summary>Null beyond the last screen.</summary>
    public static string? ToStringID(ScreenID screenEnumID) => (int)screenEnumID >= ScreenIDStrings.Length ? null : ScreenIDStrings[(int)screenEnumID];

    /// <summary>False, with the play screen, for all other texts.</summary>
    public static bool TryToParseScreenID(string? screenID, out ScreenID result)
    {
        var index = Array.IndexOf(ScreenIDStrings, screenID);
        result = (ScreenID)Math.Max(index, 0);
        return index >= 0;
    }
}
