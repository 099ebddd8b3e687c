namespace Ardo.Realm.Quests;

/// <summary>When a quest that is done comes again.</summary>
enum QuestPeriod { Never, Pause, Day, Week, Cycle }
