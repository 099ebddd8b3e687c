using ardo_define;
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Progression;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Items;

/// <summary>The smith makes things, and makes them better: who has talked to him says what it shall be.</summary>
public static class Smith
{
    const int ANSEL = 20103;
    const int TITLE = 22502, WHAT = 78280, BETTER = 78281, NOTHING = 78282, NEW = 78283;

    /// <summary>What follows a talk with somebody of the zone; nothing for those who have no trade.</summary>
    public static Action? After(int unit)
    {
        Action? make = Crafters.After(unit);
        if (UnitManager.Instance?.GetUnit(unit)?.p_UnitData.UnitMetaData.Meta_id != ANSEL
            || !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Smelting)) return make;
        if (make is null || !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Making)) return Improve;
        return () => MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.ThreeButton, Text(TITLE), Text(WHAT), Improve, null, make)
        {
            text1 = Text(BETTER), text2 = Text(NOTHING), text3 = Text(NEW),
        });
    }

    static void Improve() => MenuManager.MenuOpen(DisplayUIType_e.Smelting_equipupgrade);

    static string Text(int id) => LocalizeText.Translation(id);
}
