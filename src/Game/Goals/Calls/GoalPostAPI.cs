namespace Strivane.Game.GOALS;

/// <summary>What the calls of the goals share.</summary>
public abstract class GoalPostAPI(GoalService service)
{
    protected GoalService Service { get; } = service;

    /// <summary>An answer without data is a failure. <paramref name="take"/> comes first, and doesn't depend on who listens.</summary>
    protected void PostAPIMethod<T>(Call call, Signal<GoalDataT<T>?> told, Action<T?>? take = null) where T : class =>
        call.Send(Service, SessionManager.ForThisAccount<GoalDataT<T>?>(answer =>
        {
            if (answer?.data == null) answer = null;
            Service.App.Log.Info($"{GetType().Name} : {answer?.ToString() ?? "failed"}");
            take?.Invoke(answer?.data);
            if (answer?.data is UserGoalData all) GoalService.Note(all.goals);
            told.Raise(answer);
        }));

    /// <summary>A call that pays or charges may have been carried out though its answer is lost, so then all is asked anew.</summary>
    protected void Settle(UserCurrency? balances)
    {
        if (balances != null) GameManager.Instance.dataManager.TakeBalances(balances.coins, balances.cash);
        else if (GachaUtils.IsSocketAndInternetAvailable())
        {
            Service.GoalAPI.UserGoalsAPI.GetUserGoals();
            GachaService.Instance.API.CatchUp();
        }
    }
}
