namespace Ardo.Engine;

/// <summary>Implements events for others and counts for those only that somebody waits for.</summary>
interface IConditionalHandler
{
    bool Hears<T>();
}
