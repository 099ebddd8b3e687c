using Ardo.Combat;

namespace Ardo.Auto;

/// <summary>Updates <see cref="AutoPlayManager"/> every frame, and interrupts automatic play while the program is paused.</summary>
sealed class AutoPlayUpdater : Component
{
    readonly MessageSubscriptions m_messages = new();

    protected override void OnCreated() => m_messages.On<Message.SystemPaused>(message =>
    {
        if (message.bPause) AutoPlayManager.Instance.StopAuto(bSave: true);
        else AutoPlayManager.Instance.RestartAuto();
    });

    protected override void Update() => AutoPlayManager.Instance.Update();

    protected override void OnDestroyed() => m_messages.Release();
}
