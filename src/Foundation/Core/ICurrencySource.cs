using money_meta;

namespace Ardo.Core;

/// <summary>Provides currencies that aren't stored with the character.</summary>
public interface ICurrencySource : IFeatureService
{
    /// <summary>Returns the player's amount of a currency; null if this source doesn't store that currency.</summary>
    long? Amount(money_type_e type);
}
