using Ardo.Combat;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Markers above the pools, with their buff and its remaining time.</summary>
public sealed class UnitHotSpotUI : UIBase3D
{
    /// <summary>
    /// Height of a marker above the water in metres, and an additional height in UI units, so that it doesn't cover the name of a player in the pool.
    /// </summary>
    const float ABOVE = 2, LIFT = 58;

    /// <summary>Markers nearer than this to the centre and to the top of the screen, in UI units, are hidden while a notice is shown there.</summary>
    const float NEWS_WIDE = 310, NEWS_DEEP = 320;

    /// <summary>The template of the markers.</summary>
    public UnitHotSpotItem m_objItem = null!;

    readonly List<UnitHotSpotItem> m_listItem = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitHotSpotBuff;

    public override void Initialize() => m_objItem.Node.Active = false;

    public override void Destroy() => m_listItem.Clear();

    protected override void OnOpen()
    {
        SpaInfo[] pools = [.. HotSpotManager.Instance.SpaTriggers];
        while (m_listItem.Count < pools.Length) m_listItem.Add(m_objItem.Node.Copy(Node).Get<UnitHotSpotItem>()!);
        for (int i = 0; i < m_listItem.Count; i++) m_listItem[i].Set(pools.ElementAtOrDefault(i));
    }

    protected override void LateStep()
    {
        if (View is not { } camera) return;
        foreach (UnitHotSpotItem item in m_listItem)
        {
            if (item.Pool is not { } pool) continue;
            item.UpdateSpa();
            Vector3 place = pool.Position + (Vector3.UnitY * ABOVE);
            item.Node.Active = !IsUnderNotice(camera.ToViewport(place));
            WorldWidget.Place(item.Node, place, camera, lift: LIFT);
        }
    }

    /// <summary>Whether the marker is where a notice is shown: in the upper middle of the screen.</summary>
    static bool IsUnderNotice(Vector3 view) => NoticeQueue.Instance.IsSpeaking
        && MathF.Abs(view.X - 0.5f) * Canvas.Width < NEWS_WIDE && ((1 - view.Y) * Canvas.Height) - LIFT < NEWS_DEEP;
}
