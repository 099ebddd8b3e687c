/*
 * Kills the same character twice and follows both ways back to life. The first time a second
 * player, Bert, offers help, which is refused once and then accepted. The second time nobody
 * helps, and she has to wake at the point that she confirmed on arriving there. The client's
 * windows are operated by pressing buttons, while positions, deaths and the outcome are set or
 * read in the realm.
 */
using Ardo.Combat;
using Ardo.Realm.Accounts;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using ardo_msg_area;
using warppoint_meta;

namespace Ardo;

/// <summary>Where a dead character gets up again: with another player's help, or at the point that the player has chosen before.</summary>
public sealed class WayHomeFlowTests : WarriorPlayer
{
    const int STILT_HOUSES = 110200240;

    Character m_brenna = null!;

    Avatar Avatar => Realm.Game!.PlayerOf(m_brenna)!.Avatar!;

    static MsgBoxUI_Revival? Question => Shown<MsgBoxUI_Revival>(eUI_TYPE.MsgBoxRevival);

    [Fact]
    public void A_hand_is_turned_down_and_then_taken_and_the_next_time_she_wakes_at_the_point_of_her_choice()
    {
        m_brenna = Begin();
        int stone = Realm.Game!.Data.Config.revive.NormalReviveItemID;
        using (TestClient bert = Visit("Bert", out Character helper))
        {
            Give(helper, stone, 3);
            int stones = Stones();
            Fall();
            Offer();
            Press("not now", () => Question?.m_btnCancel);
            Press("really", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
            Await("the choice of her own", () => Question is not null && !Says("Bert") && Ask(() => Avatar.RevivalHelper is null));
            Offer();
            Press("up", () => Question?.m_btnResurrection);
            Await("she stands", () => Ask(() => !Avatar.IsDead));
            // Only the accepted offer costs a stone: the helper's count falls by one in all, not
            // by two.
            Assert.Equal(stones - 1, Stones());

            int Stones() => helper.Items.Where(item => item.MetaId == stone).Sum(item => item.Count);

            void Offer()
            {
                bert.Send(new cq_zone_req_revival { Dest_instant_id = Ask(() => Avatar.Id) });
                AwaitText("Bert");
            }
        }

        warppoint_data point = Realm.Game.Data.Find<warppoint_data>(STILT_HOUSES)!;
        Realm.World.Position place = Ardo.Realm.World.Position.Of(point.Position!);
        Realm.Game.Do(() => Travel.Send(Avatar, point.Zone_meta_id, place));
        // An offer of the shop may come first.
        Await("the question where to wake", () =>
        {
            if (Ui.IsOpenUI(eUI_TYPE.StorePackagePopup)) Press("Escape");
            return Ui.IsOpenUI(eUI_TYPE.MsgBox);
        });
        Press("to wake here from now on", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButton.Buttons.First().btnObject);
        Await("it is noted", () => Ask(() => m_brenna.Get<RespawnState>().Chosen.ContainsValue(STILT_HOUSES)));
        // 15 to the side is well outside the 3 allowed at the end, so that only a real return to
        // the point can pass.
        Realm.Game.Do(() => Avatar.Warp(place with { X = place.X + 15 }));
        Fall();
        // The same button refuses a helper's offer above; without a helper it leads to the chosen
        // point.
        Press("back to safety", () => Question?.m_btnCancel);
        Await("the stilt houses", () => Ask(() => !Avatar.IsDead && Avatar.Position.DistanceTo(place) < 3));
    }

    void Fall()
    {
        // The blow comes from the first living creature in the zone, so there has to be one, or
        // First throws.
        Realm.Game!.Do(() => HitResolver.Damage(Avatar, Avatar.Zone.Creatures.First(creature => !creature.IsDead), 1_000_000));
        Await("she lies there", () => Question is not null);
    }

    T Ask<T>(Func<T> question) => Realm.Game!.Read(question);
}
