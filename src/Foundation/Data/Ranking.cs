/*
 * Loads rank rows and translated grade names in Initialize, from which GetRankImg picks the grade
 * whose inclusive range holds a position, with a default icon and name otherwise.
 */
using rank_meta;

namespace Ardo.Data;

/// <summary>The names and icons of ranks.</summary>
public sealed class Ranking : IData
{
    const int NO_NAME = 22101, NAMES = 11;

    readonly List<rank_data> m_listRankMeta = [];
    readonly List<string> m_listRankName = [];

    public void Initialize()
    {
        m_listRankMeta.AddRange(MetaTable.Instance.All<rank_data>());
        m_listRankName.AddRange(Enumerable.Range(NO_NAME + 1, NAMES).Select(text => LocalizeText.Translation(text)));
    }

    public void Release()
    {
        m_listRankMeta.Clear();
        m_listRankName.Clear();
    }

    /// <summary>Returns the icon and name of the rank for a position in a ranking.</summary>
    public void GetRankImg(rank_type_e eType, int nRanking, out string strIcon, out string strName)
    {
        rank_grade_info? grade = m_listRankMeta.Find(row => row.Rank_type == eType)?.Grade_infos?.Find(
            info => info.Grade_rank_min <= nRanking && nRanking <= info.Grade_rank_max);
        // Grades count from 1, the name list from 0: grade 1 gets text 22102 and grade 11 text
        // 22112. No matching grade, grade 0 or one beyond the loaded names takes the default.
        bool named = grade is not null && (int)grade.Grade > 0 && (int)grade.Grade <= m_listRankName.Count;
        strIcon = named ? grade!.Iconpath : "rank_icon_none";
        strName = named ? m_listRankName[(int)grade!.Grade - 1] : LocalizeText.Translation(NO_NAME);
    }
}
