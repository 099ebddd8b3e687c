using Ardo.Realm.Net;
using Ardo.Realm.Quests;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_msg_quest;
using skill_meta;
using Xunit;

namespace Ardo.Tests;

/// <summary>The order in which tutorials are shown.</summary>
public sealed class GuideTests : IDisposable
{
    const int Meadow = 1001;

    readonly WorldHost m_worldHost = new();

    public void Dispose() => m_worldHost.Dispose();

    [Fact]
    public void Whoever_is_hurt_is_told_first_and_once()
    {
        (TestClient anna, _) = m_worldHost.Play("Anna");
        using (anna)
        {
            GameServer game = m_worldHost.Host.Realm.Game!;
            void Suffer(Action<Avatar> harm)
            {
                game.Do(() => harm(game.Players.Select(player => player.Avatar).OfType<Avatar>().Single()));
                m_worldHost.Pass(2);
            }
            // A new player who has skipped the prologue is taught how to run.
            Suffer(avatar => avatar.Character.Get<QuestLog>().Running.Add(new() { Id = Meadow, Began = game.Now, Counts = [0] }));
            Assert.Equal("tutorial01", Taught(anna));
            Suffer(avatar =>
            {
                avatar.Character.AutoPotion = RealmHost.Potion;
                avatar.Character.Get<QuestLog>().Done[Meadow] = new(1, game.Now);
                avatar.Zone.SetVariables(avatar, (SyncVar.UNIT_HP, avatar.MaxHp / 4));
            });
            Assert.Equal("potion", Taught(anna));
            // The next tutorial waits until the player has followed the present one.
            Suffer(avatar => avatar.LastHitReaction = BeAttacked_e.ATTACKED);
            anna.Tell(new cn_guide_input());
            Suffer(avatar => avatar.LastHitReaction = BeAttacked_e.ATTACKED);
            Assert.Equal("tutorial09", Taught(anna));
            anna.Tell(new cn_guide_input());
            m_worldHost.Pass(2);
            Assert.Equal("tutorial01", Taught(anna));
            Assert.Equal(["potion", "tutorial09"], m_worldHost.Find("Anna").Get<GuideState>().Steps.Order());
        }
    }

    static string Taught(TestClient client) => client.Expect<sn_guide>().Tutorial_guide;
}
