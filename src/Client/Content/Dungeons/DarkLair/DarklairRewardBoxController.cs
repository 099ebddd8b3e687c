using Ardo.Assets;
using Ardo.Data;
using Ardo.Items;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using reward_meta;

namespace Ardo.Content;

/// <summary>A reward box of the dark lair: a golden or silver chest that is closed, lets the player look inside, or has been received.</summary>
public sealed class DarklairRewardBoxController : Row<DarklairRewardBoxController.Box>
{
    const string GOLD = "unit/prop/darklairbox/darklairbox_gold_ingame", SILVER = "unit/prop/darklairbox/darklairbox_silver_ingame";
    const string CLOSE = "close", OPEN = "open", PREVIEW = "preview", IDLE = "_idle01", PLAY_EFFECT = "playeffect";

    static readonly Color s_silver = new(0.78f, 0.84f, 0.86f, 1), s_gold = new(1, 0.84f, 0.45f, 1), s_ambient = new(0.8627f, 0.8627f, 0.8627f, 1);

    public Button m_btnBox = null!;
    public RewardItem m_attachedUI = null!;
    public Node m_objLight = null!;

    /// <summary>Covers the visible content, which would otherwise take the click on the box.</summary>
    public Node m_objPick = null!;

    /// <summary>The parents of the chest's model and of its effects.</summary>
    public Node m_objBox = null!, m_effectDummyTr = null!;

    /// <summary>Plays the chest's clips. It is on this node, so that their events arrive here.</summary>
    public ClipPlayer m_animation = null!;

    Node? m_model;
    string m_strPath = "", m_curPlayAnimName = "";
    Action? m_callbackPlayAnim;
    Routine? m_coPlay;

    public enum eBox
    {
        Closed,
        Shown,
        Open,
    }

    public static Color ColorOf(bool isGold) => isGold ? s_gold : s_silver;

    protected override void Show(Box box)
    {
        m_btnBox.normalSprite = box.State == eBox.Open ? "card_on" : "card";
        (m_objLight.Active, m_objPick.Active) = (box.State == eBox.Open, box.State == eBox.Shown);
        if (MetaTable.Instance.Get<reward_data>(box.RewardMetaId) is { } row) m_attachedUI.Set(RewardItem.CreateRewardTypeData(row));
        // Setting the content makes it visible, so its visibility is set afterwards.
        m_attachedUI.Node.Active = box.State != eBox.Closed;
        SetModel(box.IsGold ? GOLD : SILVER);
        string clip = box.State switch { eBox.Open => OPEN, eBox.Shown => PREVIEW, _ => m_curPlayAnimName == "" ? CLOSE + IDLE : CLOSE };
        if (m_curPlayAnimName.StartsWith(clip, StringComparison.Ordinal)) return;
        PlayAnimation(clip);
        if (box.State == eBox.Closed) return;
        WidgetTween.Replay(Node);
        if (box.State == eBox.Open) SoundManager.Instance?.PlayUISound(ConfigData.SOUND_UI_ITEM_UPGRADE_SUCCESS, 1);
    }

    /// <summary>Plays a clip of the chest. "close" and "open" go over into their idle clips; the action is called at the clip's end.</summary>
    public void PlayAnimation(string animName, Action? callback = null)
    {
        if (m_animation[animName] is not { } clip) return;
        (m_curPlayAnimName, m_callbackPlayAnim) = (animName, callback);
        m_animation.Play(animName);
        // Stops waiting for the end of the previous clip, which would otherwise end this one.
        m_coPlay?.Stop();
        m_coPlay = animName.EndsWith(IDLE, StringComparison.Ordinal) ? null : After(clip.Length, OnPlayCompleteAnim);
    }

    /// <summary>Handles an event of a clip: "playeffect$PATH" plays an effect at the box.</summary>
    public void OnAnimationEvent(string eventName)
    {
        if (eventName.Split('$') is not [PLAY_EFFECT, .. var path]) return;
        if (path.Length == 0) Debug.LogError("An effect of a reward box has no path");
        else PlayEffectAtBox(path[0]);
    }

    /// <summary>Plays an effect at the box's content. The content itself may be hidden.</summary>
    public void PlayEffectAtReward(string path) => PlayEffect(path, m_attachedUI.Node.Parent!);

    public void PlayEffectAtBox(string path) => PlayEffect(path, m_effectDummyTr);

    void PlayEffect(string path, Node place)
    {
        Node? effect = EffectManager.Instance.PlayEffect(
            new(path, EffectPlayTypes.Oneshot, place, default, default, default, 0, bAttached: true, bUIEffect: true), busePatch: true, alwaysPlay: true);
        if (effect is null) return;
        // Resets the effect's scale, so that it matches the window instead of the world.
        Util.setParents(effect, place, isSameLayer: true);
        foreach (Widget part in effect.GetAll<Widget>(below: true, inactive: true)) part.Depth = m_btnBox.Node.Get<Widget>()!.Depth + 1;
    }

    /// <summary>Resets the animation, so that the chest can be used for another floor.</summary>
    public void Release()
    {
        StopRoutines();
        (m_curPlayAnimName, m_callbackPlayAnim) = ("", null);
    }

    void OnPlayCompleteAnim()
    {
        Action? callback = m_callbackPlayAnim;
        if (m_curPlayAnimName is CLOSE or OPEN) PlayAnimation(m_curPlayAnimName + IDLE);
        m_callbackPlayAnim = null;
        callback?.Invoke();
    }

    void SetModel(string path)
    {
        if (path == m_strPath) return;
        m_model.Live()?.Destroy();
        m_model = RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.BundleRootPath + path, usePatch: true);
        if (m_model is null) return;
        m_strPath = path;
        m_model.SetParent(m_objBox, keepWorld: false);
        m_model.SetLayer(Node.Layer);
        m_model.GetAll<Renderer>(below: true, inactive: true).PaintAmbient(s_ambient);
        if (m_model.GetBelow<ClipPlayer>(inactive: true) is not { } player) return;
        m_animation.Clips = player.Clips;
        player.Enabled = false;
    }

    [Bound]
    void OnClickBox() => Node.GetAbove<DungeonUI_DarklairRewardPopup>()!.Pick(Data.Index);

    /// <param name="IsGold">Whether the box comes from a floor with a boss.</param>
    public readonly record struct Box(int Index, int RewardMetaId, eBox State, bool IsGold);
}
