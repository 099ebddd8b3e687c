using money_meta;

namespace Ardo.Core;

/// <summary>Money that is kept elsewhere than with the character.</summary>
public interface IPurse : IFeatureService
{
    /// <summary>None for money that isn't in it.</summary>
    long? Amount(money_type_e type);
}
