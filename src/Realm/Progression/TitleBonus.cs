using title_meta;

namespace Ardo.Realm.Progression;

/// <summary>Stat bonuses of the active titles. One title of each type can be active.</summary>
sealed class TitleBonus : IStatBonus
{
    public void AddTo(StatBonuses statBonuses, Character character, GameData data)
    {
        foreach (int title in character.Get<TitleState>().Active.Values)
            statBonuses.Add(data.Find<title_data>(title)?.Ability_meta_id ?? 0);
    }
}
