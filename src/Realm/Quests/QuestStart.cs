namespace Ardo.Realm.Quests;

/// <summary>Who starts a quest.</summary>
enum QuestStart
{
    /// <summary>One follows the other.</summary>
    InOrder,

    /// <summary>It begins when the character is ready for it.</summary>
    ByItself,

    /// <summary>It begins where the character comes by.</summary>
    AtItsPlace,

    /// <summary>The player takes it.</summary>
    Accepted,

    /// <summary>A rule of its own starts it.</summary>
    Elsewhere,
}
