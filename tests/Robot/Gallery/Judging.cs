/*
 * Brings the game straight to one of three steps that follow a contest. Each gallery scene places
 * a Start object, which opens an almost empty scene, and a Jumps object, which outlives the
 * changes of scene. Its routine chooses a girl, enters the contest, writes an invented result into
 * the game's shared data and then dispatches the wanted step. The settings SHOWS, PLACE and MARKS,
 * read through Told, vary that result.
 */
using Game;

namespace Robot;

/// <summary>What comes after a show, without the show.</summary>
static class Judging
{
    [Scene("gallery/judging coach")]  static IEnumerable<SceneObject> Coach() => Begin(ContestStep.SaveVideo);
    [Scene("gallery/judging marks")]  static IEnumerable<SceneObject> Marks() => Begin(ContestStep.ShowFinalScore);
    [Scene("gallery/judging podium")] static IEnumerable<SceneObject> Medal() => Begin(ContestStep.GetPride);

    static IEnumerable<SceneObject> Begin(ContestStep step)
    {
        yield return new SceneObject("Start").With<GameInitializer>(start => start.openingScene = "judging/start");
        yield return new SceneObject("Jump").With<Jumps>(jump => jump.To = step);
    }

    /// <summary>
    /// Holds only a camera. Jump waits for this scene's name as the sign that the game has started.
    /// </summary>
    [Scene("judging/start")] static IEnumerable<SceneObject> Nothing() => [Studio.Eye(default, 50)];

    sealed class Jumps : Component
    {
        public ContestStep To;

        protected override void OnStart()
        {
            // The routine runs on this object and crosses two changes of scene, so without this it
            // would end with the first one.
            Object.KeepAcrossScenes();
            StartRoutine(Jump());
        }

        IEnumerator Jump()
        {
            yield return Wait.Until(() => Scenes.Active.Name == "judging/start");
            yield return Wait.Seconds(0.3f);
            Told.ChooseGirl();
            VimoMainController.EnterScene(VimoSceneID.Contest);
            // The name alone is not enough: the manager must be there too before the steps are
            // dispatched.
            yield return Wait.Until(() => Scenes.Active.Name == "Contest" && Scenes.FindParts<ContestSceneManager>().Any());
            yield return Wait.Seconds(1.5f);
            var (data, record) = (VimoRoot.GetInstance<GameGlobalData>(), VimoRoot.GetInstance<GameRecordStateModel>());
            (record.CountryName, record.CountryIconName) = ("France", "Flags/fr");
            VimoRoot.GetInstance<ILeaderboards>().OnCountryChosen();
            // One show and second place unless told otherwise. The values must be whole numbers,
            // or int.Parse throws and the routine stops.
            record.ShowCompleteTimes = int.Parse(Told.Of("SHOWS") ?? "1");
            data.m_CurTimeRank = int.Parse(Told.Of("PLACE") ?? "2");
            data.SetContestScore(record.ShowCompleteTimes);
            // Worked out from the place set above, so the rank has to be written first for points
            // and place to agree.
            data.CurContestScore = GameGlobalData.PointsFor(data.m_CurTimeRank);
            var marks = Told.Of("MARKS") == "perfect" ? new JudegesFinalValue(9.98f, 98, 101, 100) : new(7.6f, 73, 80, 75);
            VimoRoot.GetInstance<ContestData>().m_JudegesFinalValue = marks;
            data.m_bonusUse = Told.Of("MARKS") == "bonus";
            foreach (var lamps in Scenes.FindParts<Game.Places.Lamps>()) lamps.GoOn(VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Object, atOnce: true);
            VimoRoot.GetInstance<VimoRoleControl>().CurRole!.Animation.SetAnimatorController("contest_end_animator");
            // Her coach comes before the marks.
            var step = VimoRoot.GetInstance<ContestStepControlSignal>();
            // For the coach, SaveVideo is dispatched, its popup removed after a second, and the
            // routine ends. The marks go the same way, wait 3.4 seconds more and then get their
            // own step. The podium skips the coach, is dispatched at once, and after 5.5 seconds
            // the prizes hang themselves.
            if (To != ContestStep.GetPride)
            {
                step.Dispatch(ContestStep.SaveVideo);
                yield return Wait.Seconds(1);
                VimoRoot.GetInstance<VimoRemovePopupSignal>().Dispatch();
            }
            if (To == ContestStep.ShowFinalScore) yield return Wait.Seconds(3.4f);
            if (To != ContestStep.SaveVideo) step.Dispatch(To);
            if (To != ContestStep.GetPride) yield break;
            yield return Wait.Seconds(5.5f);
            foreach (var prize in Scenes.FindParts<PrizePanelControl>()) prize.HangByItself();
        }
    }
}
