namespace Ardo.Realm.Developers;

/// <summary>What a developer has given a character beyond its gear.</summary>
sealed class CheatStrength : IStrengthSource
{
    /// <summary>So much defence that no blow counts.</summary>
    public const int Unhurt = 100_000_000;

    public void AddTo(Strength strength, Character character, GameData data)
    {
        Given given = character.Of<Given>();
        strength.Add(StatType_e.AttackPower_Base, given.Attack);
        strength.Add(StatType_e.Defense_Base, given.Defence);
    }

    public sealed class Given
    {
        public int Attack { get; set; }

        public int Defence { get; set; }
    }
}
