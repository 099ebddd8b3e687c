/*
 * Hands the viewed character's Record to each board in the list, so the boards do the display and
 * an empty list shows nothing.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Rankings;

namespace Ardo.Progression;

/// <summary>Shows the rankings of the viewed character.</summary>
public sealed class CharacterRankSetting : Component, ICharacterUISetting
{
    public List<RankingSet> m_rankingSet = [];

    public void Initialize()
    {
        foreach (RankingSet board in m_rankingSet) board.SetRanking(DataManager.Instance.Access<CharacterInfo>().Record);
    }
}
