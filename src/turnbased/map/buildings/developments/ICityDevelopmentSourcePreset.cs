using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Lets the city grow that builds or uses it.</summary>
public interface ICityDevelopmentSourcePreset
{
    CurrencyAmountInt? BaseCityDevelopment { get; }

    /// <summary>What it brings on that cell, with all that lies around it.</summary>
    CurrencyAmountInt? GetTotalCityDevelopment(IGameWorld gameWorld, ABaseCell targetCell);
}
