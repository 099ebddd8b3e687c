namespace Ardo.Realm.Rules;

/// <summary>A source of stat bonuses besides class and level. Implementations are found by reflection.</summary>
interface IStatBonus
{
    void AddTo(StatBonuses statBonuses, Character character, GameData data);
}
