namespace Ardo.Realm.Quests;

/// <summary>When a completed quest can be done again.</summary>
enum QuestPeriod { Never, Pause, Day, Week, Cycle }
