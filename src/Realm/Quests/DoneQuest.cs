namespace Ardo.Realm.Quests;

/// <summary>How often a quest was completed, and when last.</summary>
public sealed record DoneQuest(int Times, [property: PastDate] DateTime At);
