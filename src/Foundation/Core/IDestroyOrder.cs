namespace Ardo.Core;

/// <summary>The order in which managers end: it is known where all of them are.</summary>
public interface IDestroyOrder : IFeatureService
{
    /// <summary>With a scene that holds the game's data.</summary>
    IEnumerable<Type> OfScene { get; }

    /// <summary>With the game, before its chat is kept.</summary>
    IEnumerable<Type> OfGame { get; }

    /// <summary>Next, while the models are there.</summary>
    IEnumerable<Type> BeforeData { get; }

    IEnumerable<Type> AfterData { get; }
}
