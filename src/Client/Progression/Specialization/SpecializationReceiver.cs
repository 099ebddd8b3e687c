/*
 * Takes the server's answers about specialization and passes them on in two steps: the state goes
 * into SpecializationManager first, then a message through MessageSender tells the window to
 * redraw. The list of stats is the exception, as it only updates the manager and a badge. Without
 * a manager the state is dropped, but those messages are still sent.
 */
using Ardo.Badges;
using Ardo.Net;
using ardo_define;
using ardo_msg_specialization;

namespace Ardo.Progression;

/// <summary>Handles the server's messages about the specialization level and allocated points.</summary>
sealed class SpecializationReceiver : FeatureReceiver
{
    void sa_specialization_enhance_info(sa_specialization_enhance_info answer) => SetLight(answer.Info);

    void sa_specialization_enhance_material_refresh(sa_specialization_enhance_material_refresh answer) => SetLight(answer.Info);

    void sa_specialization_enhance(sa_specialization_enhance answer)
    {
        // Stored before the message goes out, as that carries no data and listeners have to find
        // the new level in the manager.
        SpecializationManager.Instance?.SetSpecializationEnhanceInfo(answer.Info);
        MessageSender.Instance.SpecializationEnhanceInfoAction();
    }

    void sa_specialization_allocate_list(sa_specialization_allocate_list answer)
    {
        if (SpecializationManager.Instance is not { } manager) return;
        // Resets every stat first, so a stat that the server leaves out stays at its initial
        // level, as do all if the list is null.
        manager.InitAllocate();
        foreach (allocate_info path in answer.Info ?? []) manager.AddAllocate(path.Allocate_meta_id, path);
        SpecializationManager.SetBadge(eBadgeType.MenuSpecializationAllocateItem, manager.CheckAllocateBadge());
    }

    void sa_specialization_allocate(sa_specialization_allocate answer)
    {
        SpecializationManager.Instance?.GetAllocate(answer.Allocate_meta_id)?.UpdateLevel(answer.Allocate_level);
        MessageSender.Instance.SpecializationAllocate(answer.Allocate_meta_id, answer.Remaining_points);
    }

    void sa_specialization_allocate_reset(sa_specialization_allocate_reset answer)
    {
        SpecializationManager.Instance?.InitAllocate();
        MessageSender.Instance.SpecializationAllocReset(answer.Return_points);
    }

    static void SetLight(SpecializationEnhanceInfo? info)
    {
        SpecializationManager.Instance?.SetSpecializationEnhanceInfo(info);
        MessageSender.Instance.SpecializationEnhanceInfoRefresh();
    }
}
