using Ardo.Data;
using Ardo.Items;
using Ardo.Rankings;

namespace Ardo.Progression;

/// <summary>Where a character stands on the boards.</summary>
public sealed class CharacterRankSetting : Component, ICharacterUISetting
{
    public List<RankingSet> m_rankingSet = [];

    public void Initialize()
    {
        foreach (RankingSet board in m_rankingSet) board.SetRanking(DataManager.Instance.Access<CharacterInfo>().Record);
    }
}
