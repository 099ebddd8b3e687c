/*
 * Puts a computer-led mate beside the player in the field and takes the two through a duel, from
 * the menu of players to its end. The realm places the mate, the client asks and shows the
 * windows, and the realm then ends the fight with one blow. The avatars captured at the start are
 * used throughout to compare the realm's state with the client's.
 */
using Ardo.Content;
using Ardo.Realm.Accounts;
using Ardo.Realm.Mates;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Ui;
using Ardo.World;
using zone_meta;

namespace Ardo;

/// <summary>Outside town a neighbour is asked for a duel by the menu of players, says yes, and both go on as if nothing had been.</summary>
public sealed class DuelRoadTests : CompanionPlayer
{
    const int FEN = 21102002;

    [Fact]
    public void A_neighbour_is_asked_and_fights()
    {
        Character brenna = Begin(character => character.MoveTo(FEN, Ardo.Realm.World.Place.Of(Realm.Game!.Data.Find<zone_data>(FEN)!.StartPosition)));
        Avatar own = null!, other = null!;
        Realm.Game!.Do(() =>
        {
            own = Realm.Game.PlayerOf(brenna)!.Avatar!;
            Mates mates = Realm.Game.Get<Mates>();
            // The mate joins the same zone, two units away along X, near enough to be seen and to
            // fight.
            other = mates.Join(mates.WhoComes(own.Character.Level, []).First(), own.Zone, own.Place with { X = own.Place.X + 2 }).Avatar;
        });
        Await("he is to be seen", () => UnitManager.Instance?.GetUnit(other.Id) is { p_UnitParts: not null });
        UserChoiceMenuUI.SetNextPopup(other.Id);
        Look("menu");
        Press("a duel", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnDuel);
        Await("he is asked", () => Ui.IsOpenUI(eUI_TYPE.FieldPvpRequest));
        Look("asked");
        Await("they fight", () => PvpManager.IsPvpPC() && own.IsEnemy(other));
        Look("duel");
        Await("he strikes", () => own.Hp < own.MaxHp);
        // The blow far exceeds her health, yet the duel must end with her alive and him back at
        // full health.
        Realm.Game.Do(() => Blows.Harm(own.Zone, other, own, 1_000_000));
        Await("it is over", () => !PvpManager.IsPvpPC() && !Ui.IsOpenUI(eUI_TYPE.FieldPvpInfo));
        Look("over");
        Assert.Equal((false, false, other.MaxHp), (own.IsDead, own.IsEnemy(other), other.Hp));
    }
}
