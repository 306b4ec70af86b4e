/*
 * Turns the value maps into a list of placed cities. Compute first deals out one entry per wanted
 * city, then PickCities places those of players, which try wide distances before narrow ones, and
 * after them the rest at the narrowest distance. TryPlace appends each find to _cities, and
 * CloseAroundLast then masks the cells around it for the next search. All value maps must have the
 * same size, as the masks are built from the first and a search throws on a different one.
 */
using Tavu.DataStructures.Amount;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

public sealed class CityPickerTreadJob(CityValueMap[] cityValueMaps, int minCitySpacing, IRandom random) : NodeThreadJob<List<MapGeneratedCity>>
{
    private readonly List<MapGeneratedCity> _cities = [];

    protected override List<MapGeneratedCity> Compute()
    {
        if (cityValueMaps.Length > 0)
            PickCities(GetCitiesToSpawn());
        return _cities;
    }

    /// <summary>One entry per city, dealt in turn to all who still want one.</summary>
    private List<CityValueMap> GetCitiesToSpawn()
    {
        var left = Array.ConvertAll(cityValueMaps, AmountOf);
        var cities = new List<CityValueMap>();
        // Amounts of 3, 1 and 2 give the order A B C, A C, A; a round that deals nothing ends the
        // loop. As placing stops at the first city without room, this order spreads a shortage
        // over the definitions instead of hitting the last one alone.
        for (var dealt = true; dealt;)
        {
            dealt = false;
            for (var i = 0; i < left.Length; i++)
            {
                if (left[i]-- <= 0)
                    continue;
                cities.Add(cityValueMaps[i]);
                dealt = true;
            }
        }
        return cities;
    }

    private static int AmountOf(CityValueMap map)
    {
        var cells = map.ValueMap.Size.Length;
        var amount = map.PlayerCityDefinition.Amount;
        // A relative amount of 0.25 on 400 cells asks for 100 cities. The clamp keeps negative
        // amounts at 0 and others at one city per cell.
        return Math.Clamp(Maths.ToInt(amount.Type == AmountType.Relative ? amount.Value * cells : amount.Value), 0, cells);
    }

    private void PickCities(List<CityValueMap> citiesToSpawn)
    {
        var size = cityValueMaps[0].ValueMap.Size;
        var gridType = cityValueMaps[0].ValueMap.HexGridType;
        var players = citiesToSpawn.FindAll(city => city.PlayerCityDefinition.PlayerNumber > 0);
        var others = citiesToSpawn.FindAll(city => city.PlayerCityDefinition.PlayerNumber <= 0);

        // Three distances that are tried one after the other.
        var near = new Spacing(minCitySpacing + 1, new HexMapMask(size, gridType));
        var far = new Spacing(SpacingFor(0.7f), new HexMapMask(size, gridType));
        var half = new Spacing(SpacingFor(0.5f), new HexMapMask(size, gridType));
        var outsideCenter = new HexMapMask(size, gridType, true);
        // Everything is closed but a disc in the middle: on a map of 50 by 50 it lies around cell
        // 25, 25 with radius 8, since 100 / 12 is cut to a whole number.
        outsideCenter.SetOnSpiral(new Position2D(size.Width / 2, size.Height / 2).ToCubeCoord(gridType), (size.Width + size.Height) / 12, false);

        foreach (var city in players)
        {
            var wish = city.PlayerCityDefinition.CityGeneratorSettings.OrNull()?.Data.CityPreference == PlayerCityPreferences.Center ? outsideCenter : null;
            // The wish for the center holds for the two wide distances and is dropped for the
            // last, so that a full center does not stop the city from being placed.
            if (!TryPlace(city, far.Closed, wish) && !TryPlace(city, half.Closed, wish) && !TryPlace(city, near.Closed))
            {
                WarnFull();
                break;
            }
            // All three masks are kept up to date whichever one gave the place, because the next
            // city begins again with the widest.
            CloseAroundLast(far, half, near);
        }
        foreach (var city in others)
        {
            if (!TryPlace(city, near.Closed))
            {
                WarnFull();
                break;
            }
            CloseAroundLast(near);
        }

        // Counts the cities of players, not the players. Five on a map of 50 by 50 give 10 + 10 =
        // 20, so far is 14 and half is 10; neither falls below the near distance.
        int SpacingFor(float share) => players.Count == 0 ? 0
            : Math.Max(minCitySpacing + 1, Maths.Round((size.Height / players.Count + size.Width / players.Count) * share));
    }

    private bool TryPlace(CityValueMap city, HexMapMask closed, HexMapMask? alsoClosed = null)
    {
        var map = city.ValueMap;
        // Any value above 0 qualifies and the search starts at a random cell, so a higher value
        // does not make a cell win.
        var place = closed.GetRandomGreaterMasked(map, random, 0f, alsoClosed);
        // Without a find the search gives the first cell, which may be closed.
        if (place.Value <= 0 || closed.GetValueAt(place.X, place.Y) || alsoClosed?.GetValueAt(place.X, place.Y) == true)
            return false;

        var definition = city.PlayerCityDefinition;
        var cell = new Position2D(place.X, place.Y);
        var land = map.GetCoordsOnRadius(cell.ToCubeCoord(map.HexGridType), definition.CityLandRadius);
        _cities.Add(new MapGeneratedCity(definition.CityPreset, cell, definition.PlayerNumber, definition.Level, land, definition.EditorColor));
        return true;
    }

    /// <summary>
    /// Must follow a successful TryPlace, as it reads the last city in the list.
    /// </summary>
    private void CloseAroundLast(params ReadOnlySpan<Spacing> spacings)
    {
        foreach (var spacing in spacings)
            spacing.Closed.SetOnSpiral(_cities[^1].OffsetPosition.ToCubeCoord(spacing.Closed.HexGridType), spacing.Distance, true);
    }

    private void WarnFull() => Debug.LogWarning($"[CityPickerTreadJob] PickCities() - Not enough places to spawn cities (stopped at {_cities.Count})");

    private readonly record struct Spacing(int Distance, HexMapMask Closed);
}
