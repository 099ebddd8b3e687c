namespace Ardo.Core;

/// <summary>Provides the order in which managers are destroyed. Implemented in the project that references all of them.</summary>
public interface IDestroyOrder : IFeatureService
{
    /// <summary>Managers to destroy when the player returns to the lobby or the title screen.</summary>
    IEnumerable<Type> OfScene { get; }

    /// <summary>Managers to destroy first when the game ends, before the chat history is saved.</summary>
    IEnumerable<Type> OfGame { get; }

    /// <summary>Managers to destroy after the chat history has been saved, while the data models still exist.</summary>
    IEnumerable<Type> BeforeData { get; }

    /// <summary>Managers to destroy last, after the data models have been cleared.</summary>
    IEnumerable<Type> AfterData { get; }
}
