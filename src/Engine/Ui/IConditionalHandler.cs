namespace Ardo.Engine;

/// <summary>
/// For components that implement touch interfaces on behalf of others. Hears returns whether there are handlers for the events of an interface.
/// </summary>
interface IConditionalHandler
{
    bool Hears<T>();
}
