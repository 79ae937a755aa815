#pragma once

// The codes of errors that the game finds itself. Players see them in dialogs and tell them to support.
namespace Orbwell::Error {

constexpr int None = 0;
constexpr int Unknown = 100000;
constexpr int TimeOut = 100001;
constexpr int ForceTimeOut = 100002;
constexpr int InvalidURL = 101001;
constexpr int NullRequest = 101002;
constexpr int DecodeFailed = 102001;
constexpr int EmptyRecord = 102002;
constexpr int AssetNotFound = 105001;
constexpr int AssetLoadFailed = 105002;
constexpr int AssetIOFailed = 105003;
constexpr int AssetException = 105004;
constexpr int DecryptFailed = 107001;
constexpr int DecryptResponceIsNull = 107002;
constexpr int DecryptFailedByDefaultKey = 107003;
constexpr int UncompressFailed = 107011;
constexpr int SignatureIsNull = 107021;
constexpr int VerifySignatureFailed = 107022;
constexpr int InvalidSignature = 107023;
constexpr int SavingFailed = 108001;  // the phone's storage is to blame, and the message says how
constexpr int DetectHttpError = 200000;
constexpr int DetectAssetBundleError = 300000;  // and the loader's error type

}
