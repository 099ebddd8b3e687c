using rank_meta;

namespace Ardo.Data;

/// <summary>What a place in a ranking is called.</summary>
public sealed class Ranking : IData
{
    const int NO_NAME = 22101, NAMES = 11;

    /// <summary>The picture and the name of the rank that a place has.</summary>
    public static void GetRankImg(rank_type_e eType, int nRanking, out string strIcon, out string strName)
    {
        rank_grade_info? grade = MetaTable.Instance.GetContainerIter<rank_data>().FirstOrDefault(row => row.Value.Rank_type == eType).Value?
            .Grade_infos?.Find(info => info.Grade_rank_min <= nRanking && nRanking <= info.Grade_rank_max);
        bool named = grade is not null && (int)grade.Grade is > 0 and <= NAMES;
        strIcon = named ? grade!.Iconpath : "rank_icon_none";
        strName = LocalizeText.Translation(named ? NO_NAME + (int)grade!.Grade : NO_NAME);
    }
}
