/*
 * Answers how two players or teams stand to each other. The same player is Owned and the same team
 * Friendly; other pairs are looked up in a saved list and fall back to DefaultRelation. Each pair
 * is stored once with the smaller team number first, and writing and searching both sort the
 * numbers, so the order of arguments does not matter.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public interface IRelationsManager
{
    EntityRelation GetRelation(IPlayer? player1, IPlayer? player2);
}

/// <summary>Who is whose enemy. Saved with the match.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class TeamRelationsManager : IRelationsManager
{
    /// <summary>
    /// Null until the first relation is set. The short JSON names are part of the saved match, so
    /// renaming them loses the relations in existing saves.
    /// </summary>
    [JsonProperty("Rel")] private List<Relation>? _relations;

    /// <summary>Between teams of which nothing else is known.</summary>
    [JsonProperty("DR")] public EntityRelation DefaultRelation { get; set; } = EntityRelation.Undefined;

    /// <summary>
    /// The identity test comes before the teams, or a player would be merely Friendly to itself.
    /// </summary>
    public EntityRelation GetRelation(IPlayer? player1, IPlayer? player2) =>
        player1 == null || player2 == null ? EntityRelation.Undefined
        : ReferenceEquals(player1, player2) ? EntityRelation.Owned
        : GetRelation(player1.TeamNumber, player2.TeamNumber);

    public EntityRelation GetRelation(int team1Number, int team2Number) =>
        team1Number == team2Number ? EntityRelation.Friendly
        : IndexOf(team1Number, team2Number) is var index and >= 0 ? _relations![index].relation
        : DefaultRelation;

    public void SetRelation(int team1Number, int team2Number, EntityRelation relation)
    {
        // GetRelation answers Friendly for equal numbers before it searches, so an entry would
        // never be read.
        if (team1Number == team2Number)
            return;
        // Setting teams 5 and 2 to Enemy stores (2, 5, Enemy), which a query for either order
        // finds. Setting the pair again replaces the entry.
        var entry = new Relation(Math.Min(team1Number, team2Number), Math.Max(team1Number, team2Number), relation);
        if (IndexOf(team1Number, team2Number) is var index and >= 0)
            _relations![index] = entry;
        else
            (_relations ??= []).Add(entry);
    }

    /// <summary>From then on the default relation counts.</summary>
    public bool DeleteRelation(int team1Number, int team2Number)
    {
        // False when the pair had no entry of its own, and nothing changes then.
        var index = IndexOf(team1Number, team2Number);
        if (index >= 0)
            _relations!.RemoveAt(index);
        return index >= 0;
    }

    /// <summary>
    /// Uses -1 for both teams and is built at each call; it is not an entry of the list.
    /// </summary>
    public Relation GetDefault() => new(-1, -1, DefaultRelation);

    /// <summary>
    /// A missing list gives a null count, so the loop does not run and the result is -1. Callers
    /// may use _relations without a null check once the index is 0 or more.
    /// </summary>
    private int IndexOf(int team1, int team2)
    {
        var (first, second) = (Math.Min(team1, team2), Math.Max(team1, team2));
        for (var i = 0; i < _relations?.Count; i++)
            if (_relations[i].Team1 == first && _relations[i].Team2 == second)
                return i;
        return -1;
    }
}

/// <summary>Between two teams, the smaller number first.</summary>
[JsonObject(MemberSerialization.OptIn)]
public record struct Relation(
    [property: JsonProperty("T1")] int Team1,
    [property: JsonProperty("T2")] int Team2,
    [property: JsonProperty("R")] EntityRelation relation);
