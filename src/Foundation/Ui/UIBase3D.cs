namespace Ardo.Ui;

/// <summary>Base class of windows that are placed in the world. They are hidden by changing their layer.</summary>
public abstract class UIBase3D : Component, IWindow
{
    Camera? m_targetCam;

    /// <summary>The camera that shows the world.</summary>
    protected Camera? View => m_targetCam.Live() ?? IWorldCamera.Instance?.MainCamera;

    public abstract eUI_TYPE GetUIType();

    public abstract void Initialize();

    public abstract void Destroy();

    public eUI_LAYER GetUILayer() => eUI_LAYER.ROOT;

    public bool Is3D() => true;

    public void Open()
    {
        Node.Active = true;
        ChangeLayer(Node, "ScreenUI");
        OnOpen();
    }

    public void Close()
    {
        OnClose();
        Node.Active = false;
    }

    public eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Hide(bool bHide) => ChangeLayer(Node, bHide ? "HideUI" : "ScreenUI");

    public void Refresh() => OnRefresh();

    public virtual void Set()
    {
    }

    /// <summary>Called when another camera shows the world.</summary>
    public virtual void ChangeTargetCam(Camera camera) => m_targetCam = camera;

    protected virtual void OnOpen()
    {
    }

    protected virtual void OnClose()
    {
    }

    protected virtual void OnRefresh()
    {
    }

    protected void SelfClose() => UIManager.Instance?.Close(GetUIType(), bImmediate: true, bDestroy: false);

    protected void ChangeLayer(Node obj, string layer) => obj.SetLayer(layer);
}
