using title_meta;

namespace Ardo.Realm.Progression;

/// <summary>What the active titles give, one of each kind.</summary>
sealed class TitleStrength : IStrengthSource
{
    public void AddTo(Strength strength, Character character, GameData data)
    {
        foreach (int title in character.Of<OwnTitles>().Active.Values)
            strength.Add(data.Find<title_data>(title)?.Ability_meta_id ?? 0);
    }
}
