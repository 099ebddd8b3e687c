/*
 * Names manager types in four ordered lists, by scene, game, and before and after data; it
 * destroys nothing itself. Several types are in two lists: SkillManager and AutoPlayManager are in
 * OfScene and BeforeData, and TutorialManager, GuildManager, DungeonManager and MiniGameManager
 * are in OfScene and AfterData.
 */
using Ardo.Assets;
using Ardo.Auto;
using Ardo.Badges;
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Content;
using Ardo.DevTools;
using Ardo.Dialogue;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.Options;
using Ardo.Quests;
using Ardo.Rankings;
using Ardo.Social;
using Ardo.Ui;
using Ardo.World;

namespace Ardo;

sealed class DestroyOrder : IDestroyOrder
{
    public IEnumerable<Type> OfScene =>
    [
        typeof(EasingManager), typeof(PacketScheduler), typeof(WaitManager), typeof(SkillManager), typeof(TutorialManager), typeof(GuildManager),
        typeof(DungeonManager), typeof(MiniGameManager), typeof(StoreManager), typeof(RankingManager), typeof(GuideManager), typeof(BadgeAlarmManager),
        typeof(BadgeManager), typeof(AutoPlayManager),
    ];

    public IEnumerable<Type> OfGame =>
    [
        typeof(BattleSetting), typeof(Fps), typeof(SoundManager), typeof(RuntimeObjectManager), typeof(SceneManager), typeof(UIManager),
        typeof(NetworkManager), typeof(MessageManager), typeof(CameraHandler), typeof(MailBoxManager), typeof(CommunityManager),
    ];

    /// <summary>
    /// QuestManager and WaypointManager are in this list only, so removing them here drops them
    /// from the whole order.
    /// </summary>
    public IEnumerable<Type> BeforeData => [typeof(QuestManager), typeof(AutoPlayManager), typeof(WaypointManager), typeof(SkillManager)];

    public IEnumerable<Type> AfterData =>
        [typeof(TutorialManager), typeof(GuildManager), typeof(DungeonManager), typeof(MiniGameManager), typeof(GMNoticeManager)];
}
