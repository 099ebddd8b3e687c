using Ardo.Data;
using character_meta;
using unit_meta;

namespace Ardo.People;

/// <summary>The names of the characters' portrait sprites; empty for an unknown character.</summary>
public static class CharacterThumbnails
{
    public static string OfCharacter(int nMetaId) => MetaTable.Instance.Get<character_data>(nMetaId) is { } row ? GameDataFunc.GetThumbnail(row) : "";

    public static string OfUnit(unit_data? row) => OfCharacter(row?.Unit_ex_meta_id ?? 0);
}
