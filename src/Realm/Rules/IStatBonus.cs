namespace Ardo.Realm.Rules;

/// <summary>Something that makes a character stronger than its class and level do. Whatever implements this is found by itself.</summary>
interface IStatBonus
{
    void AddTo(StatBonuses statBonuses, Character character, GameData data);
}
