using Ardo.Data;
using ardo_define;
using character_meta;
using unit_meta;

namespace Ardo.Social;

/// <summary>What stands beside somebody's name: his picture, or the sign of his class where there is none.</summary>
public static class Faces
{
    public static string Of(JobType_e eJobType, sex_e eSex) => GameDataFunc.GetClassThumbnail(eJobType, eSex) is { Length: > 0 } face ? face : GameDataFunc.GetClassIconName(eJobType);

    /// <summary>"" for a kind that this game doesn't know.</summary>
    public static string OfCharacter(int nMetaId) => MetaTable.Instance.Get<character_data>(nMetaId) is { } row ? Of(row.JobType, row.Sex) : "";

    /// <inheritdoc cref="OfCharacter"/>
    public static string OfUnit(unit_data? row) => OfCharacter(row?.Unit_ex_meta_id ?? 0);
}
