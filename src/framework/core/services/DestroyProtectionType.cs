namespace Tavu.Core;

/// <summary>What a service does to survive scene changes.</summary>
public enum DestroyProtectionType
{
    None,
    MoveUnderGlobalManager,
    KeepAcrossScenes,
}
