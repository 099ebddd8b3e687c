namespace Ardo.Realm.Developers;

/// <summary>What a developer has given a character beyond its gear.</summary>
sealed class CheatBonus : IStatBonus
{
    /// <summary>So much defence that no blow counts.</summary>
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
