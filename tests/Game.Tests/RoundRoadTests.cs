using Ardo.Content;
using Ardo.Data;
using Ardo.Realm.Runs;
using Ardo.Realm.World;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_define_guild;

namespace Ardo;

/// <summary>Into the Round and out again: from the menu to a match with somebody from town, its winner, its result and home.</summary>
public sealed class RoundRoadTests : FighterPlayer
{
    [Fact]
    public void A_match_is_found_won_and_left()
    {
        Begin();
        PressMenu("the Round", DisplayUIType_e.Colosseum);
        Press("practice", () => Shown<ColosseumUI>(eUI_TYPE.Colosseum)?.m_Slots.Rows.Cast<ColosseumUI_Slot>().FirstOrDefault(slot => slot.Data.Guild_war_type == GuildWarType_e.Bot_Dualmatch)?.m_btnStart);
        Await("the ring", () => IsIn(AreaType_e.Colosseum));
        Await("the fight", () => PvpManager.Instance?.Processor?.ProcessStep == Event_Zone_Step_e.Started);
        Look("duel");
        Win();
        Await("the winner", () => Ui.IsOpenUI(eUI_TYPE.ColosseumWinnerDual));
        Look("winner");
        Await("the result", () => Ui.IsOpenUI(eUI_TYPE.ColosseumResult));
        Look("result");
        Press("the way out", () => Shown<ColosseumResultUI>(eUI_TYPE.ColosseumResult)?.m_btnConfirm);
        Await("the town", () => IsIn(AreaType_e.Town));
    }

    void Win() => Realm.Game!.Do(() =>
    {
        Zone ring = Realm.Game.Get<Runs>().All.Single().Zone;
        Blows.Harm(ring, ring.Avatars.First(avatar => avatar.Player.IsNobody), ring.Avatars.First(avatar => !avatar.Player.IsNobody), 1_000_000);
    });

    static bool IsIn(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE;
}
