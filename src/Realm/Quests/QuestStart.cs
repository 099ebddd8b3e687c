namespace Ardo.Realm.Quests;

/// <summary>What starts a quest.</summary>
enum QuestStart
{
    /// <summary>The completion of the previous quest.</summary>
    InOrder,

    /// <summary>The character meets the conditions.</summary>
    ByItself,

    /// <summary>The character comes near the quest's place.</summary>
    AtItsPlace,

    /// <summary>The player accepts the quest.</summary>
    Accepted,

    /// <summary>Another feature starts the quest.</summary>
    Elsewhere,
}
