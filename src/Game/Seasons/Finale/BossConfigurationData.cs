/*
 * Holds the numbers for boss fights, from the price of extra time to the strength of a tap, which
 * is worked out from the player's characters.
 */
namespace Gildenrow;

public class BossConfigurationData : DataAsset
{
    List<double> _increaseBossFightTimeCosts = [];
    float _increaseBossFightSeconds;
    EconomyEquation? _playerTapDamage;
    int _bossSpawningIntervalMin;
    int _bossSpawningIntervalMax;
    EconomyModifier? _businessPayoutReduction;

    public List<double> increaseBossFightTimeCosts => _increaseBossFightTimeCosts;
    public float increaseBossFightSeconds => _increaseBossFightSeconds;

    /// <summary>Levels multiply, costumes add up.</summary>
    public double GetPlayerTapPowerMultiplier()
    {
        // Level multipliers of 2 and 3 with costume bonuses of 0.5 and 0.25 give 6 * 1.75 = 10.5.
        // Without a user the result is 1.
        var (product, sum) = (1.0, 1.0);
        foreach (var character in UserData.current?.characters ?? [])
        {
            product *= character.GetTapPowerMultiplier();
            sum += character.GetAllCostumesTapPowerMultiplier(false);
        }
        return sum * product;
    }

    /// <summary>
    /// Without an equation the power is 0.
    /// </summary>
    public double GetPlayerTapPower() =>
        _playerTapDamage?.Evaluate(new SimpleOstrelEquationContext { ["multiplier"] = GetPlayerTapPowerMultiplier() }) ?? 0;
}
