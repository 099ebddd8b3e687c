using Ardo.Content;
using Ardo.Data;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using dungeon_meta;

namespace Ardo;

/// <summary>Down the stairs and up again: from the menu through the hall into a dungeon, to its result and home.</summary>
public sealed class DungeonRoadTests : FighterPlayer
{
    static DungeonUI Hall => Shown<DungeonUI>(eUI_TYPE.DungeonUI)!;

    [Fact]
    public void The_abyss_is_found_won_and_left()
    {
        Begin();
        Open(DungeonType_e.Abyss);
        AwaitText("A stair round a well");
        Look("card");
        Press("the way in", () => Hall.m_uiList.m_dungeonInfo.m_btnAbyssEnter);
        Await("the abyss", () => IsIn(AreaType_e.Dungeon));
        AwaitText("Abyss");
        Look("board");
        Win();
        Await("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult) is { m_btnExit.Node.ActiveInTree: true });
        Look("result");
        Press("the way out", () => Shown<DungeonResultUI>(eUI_TYPE.DungeonResult)?.m_btnExit);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    void Open(DungeonType_e kind)
    {
        PressMenu("the dungeons", DisplayUIType_e.Dungeon);
        Press("a door", () => Hall.m_uiSelect.m_listItems.Rows.Cast<DungeonUI_SelectItem>().FirstOrDefault(door => door.Data.Group.Type == kind)?.m_btnSelect);
    }

    /// <summary>Everybody falls as soon as he comes.</summary>
    void Win() => Await("the end", () =>
    {
        Realm.Game!.Do(() =>
        {
            foreach (Run run in Realm.Game.Get<Runs>().All)
                foreach (Creature foe in run.Zone.Creatures.Where(foe => !foe.IsDead).ToArray()) Blows.Harm(run.Zone, foe, run.Zone.Avatars.First(), 1_000_000);
        });
        return Ui.IsOpenUI(eUI_TYPE.DungeonResult);
    });

    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE && InputManager.Instance is { bInputBlock: false };
}
