/*
 * Passes the server's deployment answers on to SpecializationManager, which holds the slots.
 * Answers about a single slot are first checked by IsSlot. The simple info changes no slot and
 * only goes to MessageSender. Without a manager, slot changes are dropped.
 */
using Ardo.Net;
using ardo_msg_define;
using ardo_msg_specialization;

namespace Ardo.Progression;

/// <summary>Handles the server's messages about deployed friends. Slots are numbered from 1.</summary>
sealed class DeploymentReceiver : FeatureReceiver
{
    void sa_specialization_deploy_list(sa_specialization_deploy_list answer)
    {
        if (SpecializationManager.Instance is not { } manager) return;
        manager.SetDeployPoint(answer.Before_deploy_point, answer.Deploy_point);
        // A missing list counts as empty. isInit separates this loading of existing slots from a
        // friend being added, which passes false.
        foreach ((int slot, deploy_info info) in answer.Deploy_lists ?? []) manager.EquipSlot(slot, info, sendMessage: true, isInit: true);
        // Sent once, after the points and all slots have been set, so that listeners see the
        // complete state.
        MessageSender.Instance.SpecializationReport();
    }

    void sa_specialization_deploy_unlock(sa_specialization_deploy_unlock answer)
    {
        if (IsSlot(answer.Slotno)) SpecializationManager.Instance?.UnlockSlot(answer.Slotno);
    }

    void sa_specialization_deploy_add(sa_specialization_deploy_add answer)
    {
        if (IsSlot(answer.Slotno) && answer.Info is { } info)
            SpecializationManager.Instance?.EquipSlot(answer.Slotno, info, sendMessage: true, isInit: false);
    }

    void sa_specialization_deploy_del(sa_specialization_deploy_del answer)
    {
        if (IsSlot(answer.Slotno)) SpecializationManager.Instance?.DelSlot(answer.Slotno, sendMessage: true);
    }

    void sa_specialization_deploy_simpleinfo(sa_specialization_deploy_simpleinfo answer)
    {
        if (answer.Info is { } info) MessageSender.Instance.SpecialDeploySimpleInfoRefresh(info);
    }

    /// <summary>
    /// Numbers below 1 are logged and rejected, so the callers leave the manager untouched.
    /// </summary>
    static bool IsSlot(int slot)
    {
        if (slot <= 0) Log.Error($"There is no deployment slot {slot}");
        return slot > 0;
    }
}
