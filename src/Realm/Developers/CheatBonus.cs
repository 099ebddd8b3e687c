namespace Ardo.Realm.Developers;

/// <summary>Stats that a developer has given to a character by cheat commands.</summary>
sealed class CheatBonus : IStatBonus
{
    /// <summary>A defence value that makes a character practically invulnerable.</summary>
    public const int Unhurt = 100_000_000;

    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        CheatState cheatState = character.Get<CheatState>();
        statBonuses.Add(StatType_e.AttackPower_Base, cheatState.Attack);
        statBonuses.Add(StatType_e.Defense_Base, cheatState.Defence);
    }

    [StoredAs("Given")]
    public sealed class CheatState
    {
        public int Attack { get; set; }

        public int Defence { get; set; }
    }
}
