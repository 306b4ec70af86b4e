namespace Tavu.Adverts;

/// <summary>The only provider of this game is the strolling bard, with the songs beside it.</summary>
public sealed class BardAdverts : AAdverts;
