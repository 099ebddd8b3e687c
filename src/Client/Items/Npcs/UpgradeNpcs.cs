using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using trade_meta;
using Menu = ardo_define.DisplayUIType_e;

namespace Ardo.Items;

/// <summary>Some people make things, and make them better too: who has talked to them says what it shall be.</summary>
public static class UpgradeNpcs
{
    const int TITLE = 22502, NOTHING = 78282, NEW = 78283;

    /// <summary>What follows a talk with somebody of the zone; nothing for those who neither make things nor make them better.</summary>
    public static Action? ActionAfterTalk(int unit)
    {
        Action? make = CraftingNpcs.ActionAfterTalk(unit);
        if (MetaTable.Instance.Get<trade_data>(UnitManager.Instance?.GetUnit(unit)?.p_UnitData.UnitMetaData.Meta_id ?? 0)
            is not { Improve_menu: not 0 and var menu } trade || !ContentsOpenManager.Instance.IsOpenContentsFromUIType(menu)) return make;
        if (make is null || !ContentsOpenManager.Instance.IsOpenContentsFromUIType(Menu.Making)) return Improve;
        return () => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.ThreeButton, Text(TITLE), Text(trade.Improve_question_localkey), Improve, null, make)
        {
            text1 = Text(trade.Improve_answer_localkey), text2 = Text(NOTHING), text3 = Text(NEW),
        });

        void Improve() => MenuManager.MenuOpen(menu);
    }

    /// <summary>What somebody of the town is there for, in a word or two; empty for those who only talk.</summary>
    public static string JobOf(int person) => CraftingNpcs.JobOf(person) is { Length: > 0 } craft ? craft : StoreNpcs.JobOf(person);

    static string Text(int id) => LocalizeText.Translation(id);
}
