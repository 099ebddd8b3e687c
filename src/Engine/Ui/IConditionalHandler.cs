namespace Ardo.Engine;

/// <summary>Implemented by components that only pass on touch events. Hears returns whether the events of a touch interface have any handlers.</summary>
interface IConditionalHandler
{
    bool Hears<T>();
}
