using Ardo.Data;
using Ardo.World;
using character_meta;

namespace Ardo.Account;

/// <summary>
/// Shows a character on the title screen. It has the class and sex of the character that was played last, or is female if none was played yet.
/// </summary>
static class TitleHero
{
    const string PLACE = "hero_point";

    public static void Show(Node title)
    {
        int last = DataManager.Instance.Access<Data.Account>().CharacterMetaId;
        character_data? row = MetaTable.Instance.Get<character_data>(last)
            ?? MetaTable.Instance.All<character_data>().FirstOrDefault(each => each.Sex == ardo_define.sex_e.female);
        if (row is null || EngineFunc.FindChildByName(PLACE, title) is not { } place || PlayerView.GetPlayerView(null, place, null) is not { } view) return;
        List<int>? clothes = MetaTable.Instance.GetCharacterDefaultEquipItems(row.Meta_id);
        UnitData.CostumeEquipInfo look = UnitData.CostumeEquipInfo.GetDefaultEquipItems(row.Meta_id, null, clothes, DisableHead: false, bMyCharacter: false);
        view.Set(PlayerView.Param.Of(row.Meta_id, row.HairColor, row.EyeColor, row.SkinColor, null, look, "", bViewChair: false, bLayerSet: false,
            bUseSystemCostume: false));
    }
}
