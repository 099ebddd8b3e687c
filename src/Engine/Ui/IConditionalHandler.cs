namespace Ardo.Engine;

/// <summary>
/// Implemented by components that only pass on touch events. Hears returns whether the component counts as a handler of the touch interface T.
/// </summary>
interface IConditionalHandler
{
    bool Hears<T>();
}
