namespace Tavu.Utils;

/// <summary>Whether a list names what is left out or what alone is taken.</summary>
public enum ListFilterType { Blacklist, Whitelist }
