using Ardo.Ui;
using Ardo.World;

namespace Ardo.Combat;

/// <summary>The names and health bars over the units of the world.</summary>
public sealed class UnitStatusUI : UIBase3D
{
    /// <summary>What each bar is copied from.</summary>
    public UnitStatusBarItem m_objItem = null!;

    readonly Dictionary<int, UnitStatusBarItem> m_dicUse = [];
    readonly Stack<UnitStatusBarItem> m_free = new();
    readonly List<IDisposable> m_messages = [];

    Camera? m_targetCam;

    public override eUI_TYPE GetUIType() => eUI_TYPE.UnitStatus;

    public override void Initialize()
    {
        m_objItem.Node.Active = false;
        MessageManager messages = MessageManager.Instance!;
        m_messages.Add(messages.On<Message.GameEnableUnitStatusBar>(SetStatus));
        m_messages.Add(messages.On<Message.GameUpdateUnitStatusBar>(message => m_dicUse.GetValueOrDefault(message.nUnitInstanceID)?.SetHelth(message.fHealthPer)));
    }

    public override void Destroy()
    {
        m_messages.ForEach(message => message.Dispose());
        m_messages.Clear();
    }

    public override void ChangeTargetCam(Camera camera) => m_targetCam = camera;

    /// <summary>After the units and the camera have moved.</summary>
    protected override void LateStep()
    {
        if ((m_targetCam.Live() ?? CameraHandler.Instance?.MainCamera) is not { } camera) return;
        foreach (UnitStatusBarItem item in m_dicUse.Values) item.Follow(camera);
    }

    void SetStatus(Message.GameEnableUnitStatusBar message)
    {
        int id = message.nUnitInstanceID;
        if (m_dicUse.Remove(id, out UnitStatusBarItem? item)) Free(item);
        if (!message.bActive || UnitManager.Instance?.GetUnit(id) is not { } unit) return;
        item = m_free.Count > 0 ? m_free.Pop() : m_objItem.Node.Copy(Node).Get<UnitStatusBarItem>()!;
        item.Node.SetLayer(Node.Layer);
        item.Set(unit, message.bActiveHelth);
        m_dicUse.Add(id, item);
    }

    void Free(UnitStatusBarItem item)
    {
        item.Node.Active = false;
        m_free.Push(item);
    }
}
