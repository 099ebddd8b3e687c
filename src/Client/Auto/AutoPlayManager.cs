namespace Ardo.Auto;

/// <summary>Lets the character do something by itself, until the player takes over.</summary>
public sealed class AutoPlayManager : Singleton<AutoPlayManager>, IDestroyable
{
    AutoApproachController? m_controller;

    /// <summary>The character acts by itself.</summary>
    public bool IsAuto => m_controller.Live()?.ApproachUnit is not null;

    /// <summary>The player does something in between.</summary>
    public bool IsPause => m_controller.Live()?.IsPause == true;

    /// <summary>It walks up to somebody.</summary>
    public bool IsApproach => IsAuto;

    /// <summary>The quest that it follows; 0 for none.</summary>
    public int AutoQuestMetaId { get; private set; }

    /// <summary>Walks up to a unit.</summary>
    public void PlayAuto(ApproachContollerData data)
    {
        m_controller = m_controller.Live() ?? new Node("AutoObject").Add<AutoApproachController>();
        m_controller.SetApproachUnit(data.TargetObject);
    }

    /// <summary>The player leads the character, or somebody talks: for a moment with the timer, else until it is released.</summary>
    public void SetAutoPause(bool bPause = true, bool bTimer = true) => m_controller.Live()?.SetPauseAuto(bPause, bTimer);

    /// <summary>The player leads the character elsewhere.</summary>
    public void StopApproachUnit() => StopAuto(bSave: false);

    /// <summary>Ends what it does; nothing yet is taken up again later.</summary>
    public void StopAuto(bool bSave) => m_controller.Live()?.SetApproachUnit(null);

    public void Destroy() => m_controller.Live()?.Node.Destroy();
}
